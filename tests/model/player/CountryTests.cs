using System.Collections;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Brassfold.Common.Model.Settings;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.Model.Tests.Player;

public sealed class CountryTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 1, 1, 23, 59, 0, TimeSpan.Zero));
    private readonly TcpListener service = new(IPAddress.Loopback, 0);
    private readonly List<string> requests = [];
    private readonly Dictionary<string, string> responses = new()
    {
        ["/ip"] = "2001:db8::7\n",
        ["/geo/2001%3Adb8%3A%3A7/country/"] = "RU\n",
    };

    public CountryTests()
    {
        service.Start();
        Task.Run(ServeAsync); // Runs on another thread. On this thread, code after an await would run only in the next frame of the stage.
    }

    public void Dispose()
    {
        service.Dispose();
        stage.Dispose();
    }

    [Theory]
    [InlineData("geo")]
    [InlineData("geo/")]
    public void The_IP_address_and_the_country_of_the_player_are_looked_up_only_once_per_day(string countryPath)
    {
        var root = new Uri($"http://{service.LocalEndpoint}");
        var settings = new ClientSettings { Lookups = (new Uri(root, "ip"), new Uri(root, countryPath)) };
        Login(out CountryDefinitionModel country, settings);
        Assert.Equal(
            ("RU", true, "/ip /geo/2001%3Adb8%3A%3A7/country/"),
            (country.Country.Value, country.IsShowBrowserButton.Value, string.Join(' ', requests)));

        requests.Clear();
        Login(out country, settings);
        Assert.Equal(("RU", 0), (country.Country.Value, requests.Count));

        clock.Advance(TimeSpan.FromMinutes(2)); // The next day begins.
        responses["/ip"] = "";
        Login(out country, settings);
        Assert.Equal((null, "/ip"), (country.Country.Value, string.Join(' ', requests)));
    }

    [Fact]
    public void A_failed_country_lookup_is_repeated_at_the_next_login_and_not_logged_as_an_error()
    {
        List<string> errors = [];
        stage.Logger.Received += (text, _, type) =>
        {
            if (type != LogType.Log) errors.Add(text);
        };
        var root = new Uri($"http://{service.LocalEndpoint}");
        var settings = new ClientSettings { Lookups = (new Uri(root, "gone"), new Uri(root, "geo")) };

        Login(out CountryDefinitionModel country, settings);
        Login(out country, settings);

        Assert.Equal((null, "/gone /gone"), (country.Country.Value, string.Join(' ', requests)));
        Assert.Empty(errors);
    }

    [Fact]
    public void Without_lookup_services_the_country_is_not_detected()
    {
        List<string> log = [];
        stage.Logger.Received += (text, _, _) => log.Add(text);
        Login(out CountryDefinitionModel country, new ClientSettings());

        Assert.Equal((null, 0), (country.Country.Value, requests.Count));
        Assert.Equal(["[CountryDefinition] The country is not detected, because the settings contain no lookup services"], log);
    }

    private void Login(out CountryDefinitionModel country, ClientSettings settings)
    {
        CountryDefinitionModel model = country = new(settings, clock);
        IEnumerator? steps = null;
        model.OnNeedUpdate += () => steps = model.UpdateCountry();
        model.SetInterval(0);
        while (steps!.MoveNext()) ((Task)steps.Current!).Wait();
    }

    private async Task ServeAsync()
    {
        while (true)
        {
            using TcpClient client = await service.AcceptTcpClientAsync();
            NetworkStream stream = client.GetStream();
            using var reader = new StreamReader(stream);
            string path = (await reader.ReadLineAsync())!.Split(' ')[1];
            while (await reader.ReadLineAsync() is { Length: > 0 })
            {
            }

            requests.Add(path);
            string status = responses.TryGetValue(path, out string? body) ? "200 OK" : "404 Not Found";
            body ??= "No such page";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(
                $"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"));
        }
    }
}
