namespace Cinderlot.Host;

internal static class Help
{
    public const string Text = """
        Usage: Cinderlot.Host [OPTIONS]                                   runs the host
               Cinderlot.Host block|unblock|delete PLAYER_ID [OPTIONS]    manages a player while the host is stopped

        The options can also be in a JSON file, such as "RpcAddress" for --rpc-address. Use --settings FILE to name it.

        --data FOLDER               database folder
        --rpc-address IP:PORT       address for the game's connection (127.0.0.1:8000)
        --web-address IP:PORT       address for the web API (127.0.0.1:8001)
        --public-web-address URL    web address for clients
        --public-ip IP              IPv4 address for clients, needed only behind a proxy and for old versions of the game
        --certificate FILE          PEM file; with it, both ports accept only TLS
        --certificate-key FILE      PEM file with the private key

        --project-id NUMBER         ID that clients must use (1)
        --project-token TOKEN       token that clients must use
        --project-token-file FILE   file with the token, which then does not appear in the process list
        --client-versions LIST      client versions that can connect (all)
        --obsolete-client-versions LIST
                                    older client versions that can connect, too
        --local-sign-in LIST        sign-in services that the host simulates (all)
        --unique-nicknames          allow each nickname only once
        --maintenance-since TIME    start of the maintenance, such as 2026-03-02T12:00:00Z
        --maintenance-until TIME    end of the maintenance

        --connections NUMBER        maximum number of connections per port (10000)
        --connections-per-address NUMBER
                                    the same for one IP address (256)
        --registrations-per-hour NUMBER
                                    maximum number of new players from one IP address (300)
        --call-size BYTES           maximum size of a call (524288)
        --analytics-per-minute NUMBER
                                    maximum number of analytics events per player (2000)
        --analytics-size MB         maximum size of all analytics events (256)

        --log-level LEVEL           TRACE, DEBUG, INFO, WARNING, ERROR or CRITICAL (WARNING)
        --log-size KB               maximum size of warnings and errors per minute (1024)
        --stack-traces              send stack traces to clients (default on loopback)

        --game-files FOLDER         game tables and texts (GameData)
        --game-files-version VERSION
                                    their version (1.0.0)
        --rules FILE                library with the game rules (Cinderlot.Rules.dll)
        --until-input-ends          stop when standard input ends
        --test-clock                lines such as +03:00:00 on standard input move the clock forward
        --developer-tools           players can give themselves items, change their quests and trigger errors
        """;
}
