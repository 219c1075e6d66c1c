using Brassfold.Common.Model.Settings;

namespace Cinderlot.App;

/// <summary>Determines where the game connects: to the host for which it was built, or to its own backend.</summary>
internal static class Connection
{
    // The address of the host for which the game was built, and the access token for it. Null if the game uses its own backend.
    private static readonly (Uri Address, string Token)? Host =
        (AppContext.GetData("Cinderlot.Host") as string)?.Split(' ', 2) is [var address, var token] ? (new(address), token) : null;

    /// <summary>The subfolder for the player's files. Each host has its own, separate from the files of the game's own backend.</summary>
    public static string Folder => Host is { Address: var address } ? $"{address.IdnHost}_{address.Port}" : "";

    public static ClientSettings Configure(bool developerTools)
    {
        var settings = new ClientSettings
        {
            LocalHost = Host is null,
            CredentialsToken = Host?.Token,
            Mail = MailSettings.FromEnvironment(),
            DeveloperTools = developerTools,
            GamePage = ReadAddress("GAME_PAGE"),
            Lookups = ReadAddress("IP_LOOKUP") is { } address && ReadAddress("COUNTRY_LOOKUP") is { } country ? (address, country) : null,
            SocialTestToken = Environment.GetEnvironmentVariable("CINDERLOT_TEST_TOKEN"),
        };
        if (Host is { } host) settings.WebAddress = host.Address;
        return settings;
    }

    private static Uri? ReadAddress(string name) => Environment.GetEnvironmentVariable($"CINDERLOT_{name}") switch
    {
        null or "" => null,
        var text when Uri.TryCreate(text, UriKind.Absolute, out Uri? address) => address,
        var text => throw new InvalidDataException($"CINDERLOT_{name} is not a web address: {text}"),
    };
}
