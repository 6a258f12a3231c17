/*
 * Tells the older map's lessons as a chain of panels driven by one counter, cont. onStart picks
 * the part from the saved flags, and Continuar hands the current number to the method for its part
 * and moves on by one: 0 to 4 are the first visit, 5 and 6 the troops, 7 to 10 the gem towers and
 * 11 onwards the store. The closing step of each part saves a flag. onUpdate meanwhile moves the
 * hands between pairs of points.
 */
#include "tutorial/legacy/map_tutorial.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "storage/save_format.h"

namespace {

/// The first step of each part after the first visit.
constexpr int troopsPart = 5, gemPart = 7, storePart = 11;
using enum saved::older::Lesson;

} // namespace

void OlderMapPanel::say(Vec2 panelSize, const char* text) {
    background->size = panelSize;
    texto->text = text;
}

void OlderMapPanel::dim(float alpha) {
    tutorial->child(0).get<Image>().color = Color(0, 0, 0, alpha);
}

void TutorialReqs::showTuto() {
    // tellTroops sets this flag when its part ends, so the panel is shown only until then.
    if (saved::older::troopsTaught.get() != 0) return;
    tutorial->setActive(true);
    dim(0);
    background->object().setPosition(Vec2(-220, 320));
    say({1150, 300}, "Cada nivel tiene ciertos requisitos que necesitaras cumplir para continuar. Al aceptar los "
                     "requerimientos del nivel estos personajes se restaran de tus tropas.");
}

void TutorialScript::onStart() {
    if (saved::older::openingTaught.get() == 1) {
        tutorial->setActive(false);
        cont = troopsPart;
    }
    // Later checks override earlier ones. If the gem and store lessons are both due, the store
    // part sets cont last and wins, and the gem flag stays Due for a later start.
    if (saved::older::gemLesson.get() == Due) {
        tutorial->setActive(true);
        say({718, 230}, "Felicidades has conquistado tu primer torre. ");
        cont = gemPart;
    }
    if (saved::older::storeLesson.get() == Done) store1->setActive(true);
    if (saved::older::storeLesson.get() == Due) openStorePart();
}

void TutorialScript::openStorePart() {
    tutorial->setActive(true);
    store1->setActive(true);
    movePanel({0, -50});
    dim(0);
    sendHand(HandStoreRight1, HandStoreRight2);
    cont = storePart;
    say({718, 380}, "Aqui encontraras la tienda de Poderes especiales. En ella puedes comprar utilizando el dinero "
                    "ganado en las torres. ");
}

void TutorialScript::onUpdate() {
    handMovement.advance(*theHand);
    handMovementLeft.advance(*theHandLeft);
}

void TutorialScript::Shuttle::advance(Object& hand) {
    if (!goal) return;
    const Vec3 way = goal->position() - hand.position();
    const float stride = speed * gameTime::delta();
    // A hand that would reach or pass the goal in this frame lands on it. At speed 500 and a frame
    // of 0.02 seconds the stride is 10, so a remaining 8 is covered exactly. A distance of zero
    // also counts as arriving, which keeps normalize from dividing by zero.
    const bool arrives = glm::length(way) <= stride;
    hand.setPosition(hand.position() + (arrives ? way : glm::normalize(way) * stride));
    // Swapping the ends sends the hand back, so it shuttles until the goal is cleared.
    if (arrives) std::swap(goal, other);
}

void TutorialScript::sendHand(const Ref<Object>& from, const Ref<Object>& to) {
    theHand->setPosition(from->position()).setActive(true);
    handMovement = {to, from};
}

void TutorialScript::movePanel(Vec2 by) {
    background->object().setPosition(Vec2(background->object().position()) + by);
}

void TutorialScript::Continuar() {
    const int step = cont++;
    if (step < troopsPart)
        tellFirstVisit(step);
    else if (step < gemPart)
        tellTroops(step);
    else if (step < storePart)
        tellGemTowers(step);
    else
        tellStore(step);
}

void TutorialScript::tellFirstVisit(int step) {
    if (step == 0) {
        say({718, 400}, "Brackenhold es una nueva experiencia de juego de rompecabezas. Donde podras tener decenas de "
                        "aventuras para divertirte.");
    } else if (step == 1) {
        theHand->setActive(true);
        handMovement = {bottomScroll, topScroll, 500};
        say({718, 300}, "Para desplazarte por los diferentes escenarios, solo escrollea el mapa hacia arriba o abajo.");
    } else if (step == 2) {
        // A goal left in place would pull the hand away from its new spot at the next update.
        handMovement = {};
        theHand->setWorldPosition(posClickHand->worldPosition());
        tween::punchScale(*theHand, {0.2f, 0.2f, 0}, 0.5f, 1).delay(1).loops(Tween::forever);
        tower->setActive(true);
        say({718, 280}, "Para iniciar un juego presiona una torre desbloqueada en el mapa.");
    } else {
        for (const Ref<Object>& each : {tutorial, theHand, tower}) each->setActive(false);
        // Step 3 has left cont at 4, which is still in this part; without the jump one more call
        // would run this branch again.
        cont = troopsPart;
        saved::older::openingTaught.set(1);
    }
}

void TutorialScript::tellTroops(int step) {
    const bool begins = step == troopsPart;
    reqs->setActive(!begins);
    theHandLeft->setActive(begins);
    if (begins) {
        // Ends the pulse from the first visit, which loops forever.
        tween::kill(*theHand);
        dim(186 / 255.f);
        sendHand(HandRight1, HandRight2);
        handMovementLeft = {HandLeft2, HandLeft1};
        say({1150, 380}, "Aqui aparecen todos los personajes que tienes en el momento. Trus tropas se recuperan con el "
                         "pasar del tiempo y cada uno requiere diferentes tiempos. En cada ultimo nivel de escenario "
                         "podras desbloquear nuevos personajes.");
    } else {
        handMovement = handMovementLeft = {};
        tutorial->setActive(false);
        saved::older::troopsTaught.set(1);
    }
}

void TutorialScript::tellGemTowers(int step) {
    if (step == gemPart) {
        // Panel moves are relative and add up. The three of this part, {-200, 0}, {200, 50} and
        // {0, -50}, cancel out, so changing one alone leaves the panel displaced afterwards.
        movePanel({-200, 0});
        Torre->object().setActive(true);
        say({1150, 310}, "Si observas bien el mapa podras ver que cada torre es diferente. Existen unas con una gema "
                         "encima. Estas torres cada cierto tiempo te dan puntos de experiencia.");
    } else if (step == gemPart + 1) {
        movePanel({200, 50});
        Icon->picture = "tutorial/sword";
        Icon->object().setActive(true);
        say({718, 330}, "Las torres con gema pueden ser atacadas de manera aleatoria y durante un tiempo. Debes estar "
                        "alerta para defender!");
    } else if (step == gemPart + 2) {
        movePanel({0, -50});
        Icon->picture = "tutorial/hammer";
        Torre->picture = "tutorial/tower_ruined";
        Torre->object().child(0).setActive(false);
        texto->text =
            "Si no logras defender tu torre, entonces sera destruida y se te cobrara el costo de restauracion.";
    } else {
        saved::older::gemLesson.set(Done);
        tutorial->setActive(false);
    }
}

// Steps 11 and 12 only replace the text, so the panel keeps the size that openStorePart gave it.
// Step 13 closes it and saves the lesson; later numbers match no branch.
void TutorialScript::tellStore(int step) {
    if (step == storePart) {
        sendHand(HandCoin2, HandCoin1);
        texto->text = "Tambien aqui encontraras tus monedas obtenidas en cada nivel. Tambien aqui podras comprar mas "
                      "monedas si te hacen falta.";
    } else if (step == storePart + 1) {
        sendHand(HandGem1, HandGem2);
        texto->text =
            "Aqui se muestran las gemas que has logrado recolectar y te serviran para competir contra tus amigos.";
    } else if (step == storePart + 2) {
        tutorial->setActive(false);
        saved::older::storeLesson.set(Done);
    }
}
