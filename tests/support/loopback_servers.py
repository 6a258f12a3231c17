"""Real web and mail servers on loopback, for the tests.

Usage: loopback_servers.py FOLDER. Prints the ports on one line, and ends when standard input closes.

The web servers answer /STATUS/anything with that status and the file FOLDER/reply, and keep the last request in
FOLDER/request. The mail servers keep what they are given in FOLDER/mail and FOLDER/login. TLS uses the self-signed
FOLDER/certificate.pem, which is for 127.0.0.1. With the status 302, the reply is the address to go on to.
"""

import asyncio
import contextlib
import email
import email.policy
import logging
import socket
import ssl
import subprocess
import sys
import threading
from http.server import BaseHTTPRequestHandler
from pathlib import Path
from socketserver import ThreadingTCPServer

from aiosmtpd.smtp import SMTP, AuthResult

folder = Path(sys.argv[1])


class Web(BaseHTTPRequestHandler):
    def do_GET(self):
        body = self.rfile.read(int(self.headers.get("Content-Length", 0)))
        (folder / "request").write_bytes(f"{self.command} {self.path}\n".encode() + body)
        reply = (folder / "reply").read_bytes()
        self.send_response(int(self.path.split("/")[1]))
        if self.path.startswith("/302"):
            self.send_header("Location", reply.decode())
        self.send_header("Content-Length", str(len(reply)))
        self.end_headers()
        with contextlib.suppress(ConnectionError):  # The probe hangs up early.
            self.wfile.write(reply)

    do_POST = do_GET

    def log_message(self, *_):
        pass


class Mailbox:
    async def handle_DATA(self, server, session, envelope):
        mail = email.message_from_bytes(envelope.content, policy=email.policy.default)
        lines = [envelope.mail_from, *envelope.rcpt_tos, mail["Subject"], *mail.get_body().get_content().splitlines()]
        (folder / "mail").write_text("\n".join(lines), encoding="utf-8")
        return "250 OK"


def check_login(server, session, envelope, mechanism, given):
    (folder / "login").write_bytes(given.login)
    return AuthResult(success=given.password == b"sardine", handled=False)


def make_tls():
    key, certificate = folder / "key.pem", folder / "certificate.pem"
    subprocess.run(["openssl", "req", "-x509", "-nodes", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:P-256",
                    "-subj", "/CN=loopback", "-addext", "subjectAltName=IP:127.0.0.1",
                    "-keyout", key, "-out", certificate], check=True, capture_output=True)
    context = ssl.create_default_context(ssl.Purpose.CLIENT_AUTH)
    context.load_cert_chain(certificate, key)
    return context


def serve_web(tls=None):
    # Unlike HTTPServer, this one does not wait for a name server before it starts.
    server = ThreadingTCPServer(("127.0.0.1", 0), Web)
    server.daemon_threads = True
    if tls:
        server.socket = tls.wrap_socket(server.socket, server_side=True)
    threading.Thread(target=server.serve_forever, daemon=True).start()
    return server.socket


async def serve_mail(**options):
    server = await asyncio.get_running_loop().create_server(
        lambda: SMTP(Mailbox(), hostname="loopback", authenticator=check_login, **options), "127.0.0.1", 0)
    return server.sockets[0]


def reserve_port():
    """Nothing listens on it, and nobody else can take it."""
    closed = socket.socket()
    closed.bind(("127.0.0.1", 0))
    return closed


async def main():
    logging.disable()
    (folder / "reply").write_bytes(b"")
    tls = make_tls()
    sockets = [serve_web(), serve_web(tls),
               await serve_mail(tls_context=tls, require_starttls=True, auth_required=True),
               await serve_mail(auth_require_tls=False),
               socket.create_server(("127.0.0.1", 0)), reserve_port()]
    print(*(each.getsockname()[1] for each in sockets), flush=True)
    await asyncio.to_thread(sys.stdin.read)


asyncio.run(main())
