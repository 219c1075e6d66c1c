#!/usr/bin/env python3
"""A small server of the same protocol, everything in memory: the other end that proves client and checks.
A fault can be planted, so that it is seen which check notices it."""
import argparse
import base64
import contextlib
import hashlib
import http.server
import os
import re
import secrets
import signal
import socket
import ssl
import threading
import time
import wire
from peer import BACKEND, VERSION, Closed, Link, loopback
from wire import Failure, Malformed, Message, NOTHING, Refused, Request, Response

FAULTS = ('any-token', 'keeps-deleted', 'one-at-a-time', 'drops-early', 'no-limit', 'unpacks-all', 'no-pings', 'answers-twice',
          'opens-any-path', 'floor-remainder')
FILES = {name: f'Key,Text\n{name},{name}\n'.encode() for name in
         ('LocalizationUI.csv', 'LocalizationItems.csv', 'LocalizationCharacter.csv', 'LocalizationMissions.csv', 'LocalizationMobs.csv',
          'LocalizationQuest.csv', 'LocalizationTutorial.csv', 'LocalizationMisc.csv', 'PlayerNameDefaults.csv', 'PlayerNameForbiddens.csv',
          'ClientSettings.csv', 'ConversionRates.csv')}


def ticks():
    return time.time_ns() // 100 + 62135596800 * 10 ** 7


class Host:
    def __init__(self, port=0, encrypted=True, threshold=1300, modulus=None, tls=None, project=(1, ''), bits=128, faults=()):
        self.encrypted = encrypted
        self.threshold = threshold
        self.modulus = modulus
        self.tls = tls
        self.project = project
        self.bits = bits
        self.faults = faults
        self.accounts = {}
        self.bound = {}
        self.playing = {}
        self.lock = threading.RLock()
        self.narrow = threading.Lock()
        self.last = 0
        self.connections = 0
        self.open = set()
        self.listener = socket.create_server(('127.0.0.1', port), backlog=512)
        self.port = self.listener.getsockname()[1]
        threading.Thread(target=self.accept, daemon=True).start()

    def accept(self):
        with contextlib.suppress(OSError):
            while True:
                sock, _ = self.listener.accept()
                self.connections += 1
                threading.Thread(target=Connection(self, sock, self.connections).run, daemon=True).start()

    def close(self):
        self.listener.close()
        for c in list(self.open):
            c.notice = 1
        until = time.monotonic() + 5
        while self.open and time.monotonic() < until:
            time.sleep(0.02)

    def token(self, id):
        token = secrets.token_urlsafe(32)
        tokens = self.accounts[id]['tokens']
        tokens.append(hashlib.sha256(token.encode()).digest())
        del tokens[:-10]
        return Message('common/Credentials', id=id, token=token)

    def knows(self, c):
        account = self.accounts.get(c.id) if c else None
        if 'any-token' in self.faults:
            return account is not None
        return account is not None and hashlib.sha256(c.token.encode()).digest() in account['tokens']


class Connection:
    def __init__(self, host, sock, id):
        self.host = host
        self.sock = sock
        self.id = id
        self.player = None
        self.notice = None
        self.left = threading.Event()
        self.pushed = 0

    def run(self):
        host, link = self.host, None
        try:
            self.sock.setsockopt(socket.IPPROTO_TCP, socket.TCP_NODELAY, 1)
            if host.tls:
                self.sock.settimeout(5)
                self.sock = host.tls.wrap_socket(self.sock, server_side=True)
            small, large = (64 << 10, 4 << 20) if 'no-limit' not in host.faults else (1 << 40, 1 << 40)
            link = self.link = Link(self.sock, host.threshold, small, 1 << 20 if 'unpacks-all' not in host.faults else 3 << 30,
                                    1e9 if 'no-pings' in host.faults else 1)
            until = time.monotonic() + (10 if 'no-pings' not in host.faults else 1e9)
            with host.narrow if 'one-at-a-time' in host.faults else contextlib.nullcontext():
                if host.encrypted:
                    self.exchange(until)
                self.admit(until)
            link.frames.limit = large
            link.unpacked = max(link.unpacked, 16 << 20)
            host.open.add(self)
            while self.notice is None:
                body = link.receive(0.05)
                if body is not None:
                    self.take(wire.read_call(body, exact=False))
            link.send(wire.call(Request(self.pushed, BACKEND, Message('zelkorlib/ConnectionError', reason=self.notice), False, False)))
            link.receive(1)
        except (Closed, Malformed, OSError, ssl.SSLError, ValueError):
            pass
        finally:
            self.leave()
            self.sock.close()
            host.open.discard(self)

    def next(self, until):
        body = self.link.receive(max(0, until - time.monotonic()))
        if body is None:
            raise Closed('too slow')
        return body

    def exchange(self, until):
        mine = wire.Exchange(self.host.modulus)
        if 'floor-remainder' in self.host.faults:
            mine.times = lambda other: mine.private * other % abs(mine.modulus)
        answer, common = mine.answer(self.next(until))
        self.link.send(answer)
        self.link.use_key(common, self.host.bits)
        if 'drops-early' in self.host.faults and (self.link.waiting or self.id % 40 == 0):
            self.next(until)

    def admit(self, until):
        while True:
            c = wire.read_call(self.next(until), exact=False)
            if isinstance(c, Request):
                self.link.send(wire.call(Failure(c.id, c.key, 0, Refused('Authentication required', 1))))
                continue
            if not isinstance(c, wire.AuthRequest) or c.argument is NOTHING:
                raise Malformed('no authentication')
            a = c.argument
            p = a.project_credentials if isinstance(a, Message) and a.name.endswith('/ProtoHandshakeRequest') else None
            if p and a.protocol_version == VERSION and (p.id, p.token) == self.host.project:
                self.link.send(wire.call(wire.AuthResponse(Message('zelkorlib/ProtoHandshakeResponse', serverConnectionId=self.id))))
                return
            self.link.send(wire.call(wire.AuthResponse(error=Refused('Wrong version or project', 1))))
            until = min(until, time.monotonic() + 1)

    def take(self, c):
        if isinstance(c, (Response, Failure)):
            return                              # a push was taken, or an answer nobody asked for
        if isinstance(c, wire.AuthRequest):
            return self.link.send(wire.call(wire.AuthResponse(error=Refused('Authentication is not implemented', 1))))
        if not isinstance(c, Request):
            raise Malformed('unexpected call')
        began = time.monotonic()
        try:
            result = self.execute(c)
            answer = Response(c.id, int((time.monotonic() - began) * 1e7), result if c.wants_result else NOTHING)
        except Refused as e:
            answer = Failure(c.id, c.key, 0, e)
        for _ in range(1 + ('answers-twice' in self.host.faults)) if c.wants_answer else ():
            self.link.send(wire.call(answer))

    def execute(self, c):
        if isinstance(c.argument, Message) and c.argument.name.startswith('zelkorlib/Proto'):
            handler = getattr(self, 'on_' + c.argument.name[len('zelkorlib/Proto'):], None)
            if handler:
                with self.host.lock:
                    return handler(c.argument)
        if isinstance(c.argument, Message) and c.argument.name not in wire.MESSAGES:
            raise Malformed(f'unknown message {c.argument.name}')
        if self.player is None:
            raise Refused("User session isn't started or already destroyed. Can't execute method")
        a, wanted = c.argument, {'GetInitializePlayerData': None, 'ApplyPromocode': str, 'RenamePlayer': str, 'BindService': Message}
        if c.key not in wanted:
            raise Refused(f'Method key `{c.key}` not found in type Connection')
        if (a is NOTHING) != (wanted[c.key] is None):
            raise Refused(f'Invalid method Connection.{c.key} parameters count', 2)
        if a is not NOTHING and (not isinstance(a, wanted[c.key]) or isinstance(a, Message) and a.name != f'Msg/{c.key}Request'):
            raise Refused('wrong argument type')
        return getattr(self, c.key)(*[] if a is NOTHING else [a])

    def push(self, key, message):
        self.link.send(wire.call(Request(self.pushed, key, message, False, True)))
        self.pushed += 1

    def leave(self):
        with self.host.lock:
            if self.host.playing.get(self.player) is self:
                del self.host.playing[self.player]
            self.player = None
        self.left.set()

    # -- requests to the backend

    def on_ProjectSettingsRequest(self, _):
        return Message('zelkorlib/ProtoProjectSettingsResponse', nickname_regexp_pattern='^[a-zA-Z0-9_]*$')

    def on_RegisterRequest(self, m):
        status = 1 if len(m.nickname) > 12 else 2 if not re.fullmatch('[a-zA-Z0-9_]+', m.nickname) else 4 if self.player else 0
        credentials = Message('common/Credentials')
        if not status and not m.dry_run:
            self.host.last += 1
            self.host.accounts[self.host.last] = {'tokens': [], 'name': m.nickname, 'new': True}
            credentials = self.host.token(self.host.last)
        return Message('zelkorlib/ProtoRegisterResponse', status=status, credentials=credentials)

    def on_SessionStartRequest(self, m):
        host, answer = self.host, 'zelkorlib/ProtoSessionStartResponse'
        if self.player or not host.knows(m.credentials):
            return Message(answer, status=15 if self.player else 1)
        other = host.playing.get(m.credentials.id)
        if other:
            other.notice = 2
            host.lock.release()
            gone = other.left.wait(6)
            host.lock.acquire()
            if not gone:
                return Message(answer, status=15)
        self.player = m.credentials.id
        host.playing[self.player] = self
        return Message(answer, success=True)

    def on_CloseSessionRequest(self, _):
        self.leave()
        return Message('zelkorlib/ProtoCloseSessionResponse')

    def on_DeleteAccountRequest(self, m):
        status = 1 if not self.host.knows(m.credentials) else 2 if m.credentials.id in self.host.playing else 0
        if not status and 'keeps-deleted' not in self.host.faults:
            del self.host.accounts[m.credentials.id]
        return Message('zelkorlib/ProtoDeleteAccountResponse', status=status)

    def on_RestoreAccountRequest(self, m):
        s = m.service_credentials
        id = self.host.bound.get((s.service_type, s.token)) if s else None
        return Message('zelkorlib/ProtoRestoreAccountResponse', status=0 if id else 1,
                       credentials=self.host.token(id) if id else Message('common/Credentials'))

    # -- methods of the player

    def GetInitializePlayerData(self):
        account = self.host.accounts[self.player]
        m = Message('Msg/PlayerInitData', ServerTime=ticks(), NewPlayer=account['new'],
                    PlayerInfo=Message('Msg/PlayerInfo', Name=account['name'], Id=self.player))
        account['new'] = False
        return Message(m.name, m.encode() + b''.join(b'\xf2\1' + wire.text(f'advert {i}') for i in range(500)))

    def ApplyPromocode(self, _):
        self.push('ApplyPromocodeResponse', Message('Msg/ApplyPromocodeResponse', ApplyingStatus=2))
        return NOTHING

    def RenamePlayer(self, name):
        if not re.fullmatch('[a-zA-Z0-9_]{1,12}', name):
            raise Refused(f'RenamePlayer mismatch `{name}`', 0, 'System.ArgumentException')
        self.host.accounts[self.player]['name'] = name
        return NOTHING

    def BindService(self, m):
        self.host.bound[m.ServiceType, m.UserAccessToken] = self.player
        return Message('Msg/BindServiceResponse', Success=True, ServiceType=m.ServiceType)


class Pages(http.server.BaseHTTPRequestHandler):
    protocol_version = 'HTTP/1.1'
    host = None
    base = ''

    def log_message(self, *_):
        pass

    def reply(self, status, body=b''):
        self.send_response(status)
        self.send_header('Content-Length', str(len(body)))
        self.end_headers()
        self.wfile.write(body)

    def do_GET(self):
        path, _, query = self.path.partition('?')
        at = {f'/files/{hashlib.md5(raw).hexdigest()}/{name}': raw for name, raw in FILES.items()}
        if path in at:
            return self.reply(200, at[path])
        if 'opens-any-path' in self.host.faults and path.startswith('/files/'):
            with contextlib.suppress(OSError, ValueError), open(os.path.join(os.path.dirname(__file__), path[7:]), 'rb') as f:
                return self.reply(200, f.read())
        if not path.startswith('/api4/'):
            return self.reply(404)
        project, token = self.host.project
        if (self.headers['x-zelkor-project-id'], self.headers['x-zelkor-project-token']) != (str(project), token):
            return self.reply(403, b'wrong project')
        if path == '/api4/endpoints' and re.fullmatch(r'version=\d+(\.\d+){1,3}', query):
            place = Message('core_api4/Endpoint', region='local', node_ip4='127.0.0.1', backend_port=self.host.port)
            entry = Message('core_api4/EndpointsEntry', key='local', value=place)
            return self.reply(200, Message('core_api4/EndpointsHolder', endpoints=[entry]).encode())
        if path == '/api4/files' and re.fullmatch(r'mode=all|mode=version&version=\d+(\.\d+){1,3}', query):
            now = b'\x08' + wire.uvarint(int(time.time()))
            listed = [Message('core_api4/StorageFile', id=i, url=self.base + url, version='1.0.0', filename=url.rsplit('/')[-1], created=now,
                              updated=now, md5_hash=base64.b64encode(hashlib.md5(raw).digest()).decode(), size=len(raw))
                      for i, (url, raw) in enumerate(at.items(), 1)]
            return self.reply(200, Message('core_api4/StorageFileHolder', files=listed).encode())
        self.reply(400 if path in ('/api4/endpoints', '/api4/files') else 404)


def main():
    p = argparse.ArgumentParser(description=__doc__)
    p.add_argument('--host', default='127.0.0.1', type=loopback)
    p.add_argument('--port', type=int, default=8000)
    p.add_argument('--web', type=int, default=8001)
    p.add_argument('--plain', action='store_true')
    p.add_argument('--bits', type=int, default=128, choices=(128, 256))
    p.add_argument('--modulus', type=bytes.fromhex)
    p.add_argument('--tls', nargs=2, metavar=('CERTIFICATE', 'KEY'))
    p.add_argument('--fault', action='append', default=[], choices=FAULTS)
    a = p.parse_args()
    tls = None
    if a.tls:
        tls = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
        tls.load_cert_chain(*a.tls)
    Pages.host = Host(a.port, not a.plain, modulus=a.modulus, tls=tls, bits=a.bits, faults=a.fault)
    Pages.base = f'http://127.0.0.1:{a.web}'
    web = http.server.ThreadingHTTPServer(('127.0.0.1', a.web), Pages)
    threading.Thread(target=web.serve_forever, daemon=True).start()
    signal.pthread_sigmask(signal.SIG_BLOCK, {signal.SIGTERM, signal.SIGINT})
    print('ready', Pages.host.port, flush=True)
    signal.sigwait({signal.SIGTERM, signal.SIGINT})
    Pages.host.close()


if __name__ == '__main__':
    main()
