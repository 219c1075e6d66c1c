#!/usr/bin/env python3
"""A small server that handles one client at a time. It offers an account, a login and two methods for players."""
import argparse
import contextlib
import socket
import ssl
import wire
from peer import Closed, Connection
from wire import AuthResponse, Failure, Malformed, Message, NOTHING, RemoteError, Request, Response

PROJECT = Message('zelkorlib/ProtoHandshakeRequest', protocol_version=18, project_credentials=Message('common/Credentials', id=1))
ACCOUNT = Message('common/Credentials', id=1, token='secret')


def open_connection(sock, a):
    """Runs the key exchange and the handshake, after which the client can call methods."""
    connection = Connection(sock)
    if not a.plain:
        response, common = wire.Exchange(a.modulus).respond(connection.next())
        connection.send(response)
        connection.use_key(common, a.bits)
    if wire.read_call(connection.next()).argument != PROJECT:
        raise Malformed('wrong version or project')
    connection.send(wire.call(AuthResponse(Message('zelkorlib/ProtoHandshakeResponse', serverConnectionId=1))))
    return connection


def execute(connection, request):
    name = request.argument.name if isinstance(request.argument, Message) else request.key
    if name == 'zelkorlib/ProtoRegisterRequest':
        return Message('zelkorlib/ProtoRegisterResponse', credentials=ACCOUNT)
    if name == 'zelkorlib/ProtoSessionStartRequest':
        return Message('zelkorlib/ProtoSessionStartResponse', success=request.argument.credentials == ACCOUNT)
    if name == 'GetInitializePlayerData':   # long enough to be compressed
        return Message('Msg/PlayerInitData', NewPlayer=True, PlayerInfo=Message('Msg/PlayerInfo', Name='anna' * 1000))
    if name == 'ApplyPromocode':
        push = Message('Msg/ApplyPromocodeResponse', ApplyingStatus=2)
        connection.send(wire.call(Request(0, 'ApplyPromocodeResponse', push, False, True)))
        return NOTHING
    raise RemoteError(f'unknown method {name}', 0, 'System.ArgumentException')


def serve(sock, a):
    connection = open_connection(sock, a)
    while True:
        c = wire.read_call(connection.next())
        if not isinstance(c, Request):
            continue    # the response to a push
        try:
            result = execute(connection, c)
            response = Response(c.id, 0, result if c.wants_result else NOTHING)
        except RemoteError as e:
            response = Failure(c.id, c.key, 0, e)
        if c.wants_response:
            connection.send(wire.call(response))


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
