using Brassfold.Common.Model.Settings;

namespace Cinderlot.App;

/// <summary>Where this copy of the game plays: on the host for which it was built, or else on a backend of its own.</summary>
internal static class Connection
{
    // The build writes both into the program's configuration.
    private static readonly (Uri Address, string Token)? Host =
        (AppContext.GetData("Cinderlot.Host") as string)?.Split(' ', 2) is [var address, var token] ? (new(address), token) : null;

    /// <summary>Where below the data folder its files are: what a player has at a host never meets what he has in his own town.</summary>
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
        var text => throw new InvalidDataException($"CINDERLOT_{name} is no address: {text}"),
    };
}
