#!/usr/bin/env python3
"""A small server of the same protocol, for one client after the other: an account, a login and three methods of a player."""
import argparse
import contextlib
import socket
import ssl
import wire
from peer import Closed, Link
from wire import AuthResponse, Failure, Malformed, Message, NOTHING, Refused, Request, Response

PROJECT = Message('zelkorlib/ProtoHandshakeRequest', protocol_version=18, project_credentials=Message('common/Credentials', id=1))
ACCOUNT = Message('common/Credentials', id=1, token='secret')


def open_link(sock, a):
    """Up to the point from which calls are taken."""
    link = Link(sock)
    if not a.plain:
        answer, common = wire.Exchange(a.modulus).answer(link.next())
        link.send(answer)
        link.use_key(common, a.bits)
    if wire.read_call(link.next()).argument != PROJECT:
        raise Malformed('wrong version or project')
    link.send(wire.call(AuthResponse(Message('zelkorlib/ProtoHandshakeResponse', serverConnectionId=1))))
    return link


def execute(link, request):
    what = request.argument.name if isinstance(request.argument, Message) else request.key
    if what == 'zelkorlib/ProtoRegisterRequest':
        return Message('zelkorlib/ProtoRegisterResponse', credentials=ACCOUNT)
    if what == 'zelkorlib/ProtoSessionStartRequest':
        return Message('zelkorlib/ProtoSessionStartResponse', success=request.argument.credentials == ACCOUNT)
    if what == 'GetInitializePlayerData':       # long enough to be packed
        return Message('Msg/PlayerInitData', NewPlayer=True, PlayerInfo=Message('Msg/PlayerInfo', Name='anna' * 1000))
    if what == 'ApplyPromocode':
        push = Message('Msg/ApplyPromocodeResponse', ApplyingStatus=2)
        link.send(wire.call(Request(0, 'ApplyPromocodeResponse', push, False, True)))
        return NOTHING
    raise Refused(f'{what} mismatch', 0, 'System.ArgumentException')


def serve(sock, a):
    link = open_link(sock, a)
    while True:
        c = wire.read_call(link.next())
        if not isinstance(c, Request):
            continue                            # a push was taken
        try:
            result = execute(link, c)
            answer = Response(c.id, 0, result if c.wants_result else NOTHING)
        except Refused as e:
            answer = Failure(c.id, c.key, 0, e)
        if c.wants_answer:
            link.send(wire.call(answer))


def main():
    p = argparse.ArgumentParser(description=__doc__)
    p.add_argument('--plain', action='store_true')
    p.add_argument('--bits', type=int, default=128, choices=(128, 256))
    p.add_argument('--modulus', type=bytes.fromhex)
    p.add_argument('--tls', nargs=2, metavar=('CERTIFICATE', 'KEY'))
    a = p.parse_args()
    tls = None
    if a.tls:
        tls = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
        tls.load_cert_chain(*a.tls)
    listener = socket.create_server(('127.0.0.1', 0))
    print('ready', listener.getsockname()[1], flush=True)
    while True:
        sock, _ = listener.accept()
        with contextlib.suppress(Closed, Malformed, OSError), tls.wrap_socket(sock, server_side=True) if tls else sock as open_sock:
            serve(open_sock, a)


if __name__ == '__main__':
    main()
