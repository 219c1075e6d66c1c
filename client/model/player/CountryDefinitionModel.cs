using System.Collections;
using Brassfold.Common;
using Brassfold.Common.Model.Settings;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Brassfold.Cinderlot.Model;

public interface ICountryDefinitionModel
{
    /// <summary>Raised when <see cref="UpdateCountry()"/> should be started as a coroutine.</summary>
    event Action OnNeedUpdate;

    IReadOnlyModelItem<string?> Country { get; }
    IReadOnlyModelItem<bool> IsShowBrowserButton { get; }

    /// <summary>
    /// Sets the length of the intervals in each of which the country is detected at most once, and raises <see cref="OnNeedUpdate"/>. If
    /// the length is less than 1, it is 24 hours.
    /// </summary>
    void SetInterval(int intervalHours);

    /// <summary>A coroutine that detects the country over several frames.</summary>
    IEnumerator UpdateCountry();

    void UpdateCountry(string? country);
}

/// <summary>Detects the player's country by his public IP address, at most once in each interval.</summary>
/// <remarks>This requires two external web services. If the settings do not contain both, the country is not detected.</remarks>
public sealed class CountryDefinitionModel(ClientSettings settings, TimeProvider clock) : ICountryDefinitionModel, IDisposable
{
    private const int UsualInterval = 24;

    private readonly HttpClient web = new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = 4096 };
    private readonly ModelItem<string?> country = new(null);
    private readonly ModelItem<bool> isShowBrowserButton = new(false);
    private TimeSpan interval = TimeSpan.FromHours(UsualInterval);

    public event Action? OnNeedUpdate;

    public IReadOnlyModelItem<string?> Country => country;

    public IReadOnlyModelItem<bool> IsShowBrowserButton => isShowBrowserButton;

    private DateTime Now => clock.GetUtcNow().UtcDateTime;

    public void SetInterval(int intervalHours)
    {
        interval = TimeSpan.FromHours(intervalHours < 1 ? UsualInterval : intervalHours);
        OnNeedUpdate?.Invoke();
    }

    public IEnumerator UpdateCountry()
    {
        CountrySaveInfo stored = Account.CountryInfo;
        if (IntervalOf(stored.UpdateDateTime) == IntervalOf(Now))
        {
            UpdateCountry(stored.Country);
            Log.Info($"[CountryDefinition] update on cooldown `{stored.Country}`");
            yield break;
        }

        if (settings.Lookups is not var (addressLookup, countryLookup))
        {
            Log.Info("[CountryDefinition] The country is not detected, because the settings contain no lookup services");
            yield break;
        }

        Task<string> request = GetTextAsync(addressLookup);
        yield return request;
        string ip = request.Result;
        Log.Info($"[CountryDefinition] ip `{ip}`");
        if (ip == "")
        {
            Log.Info("[CountryDefinition] ip is empty");
            yield break;
        }

        request = GetTextAsync(new Uri($"{countryLookup.AbsoluteUri.TrimEnd('/')}/{Uri.EscapeDataString(ip)}/country/"));
        yield return request;
        string code = request.Result;
        Log.Info($"[CountryDefinition] country `{code}`");
        UpdateCountry(code);
        Account.CountryInfo = new(code, Now);
        Account.Save();
    }

    public void UpdateCountry(string? country)
    {
        this.country.Set(country);
        isShowBrowserButton.Set(country == "RU");
    }

    public void Dispose() => web.Dispose();

    private long IntervalOf(DateTime time) => time.Ticks - time.Ticks % interval.Ticks;

    private async Task<string> GetTextAsync(Uri service)
    {
        try
        {
            return (await web.GetStringAsync(service).ConfigureAwait(false)).Trim();
        }
        catch (Exception failure) when (failure is HttpRequestException or TaskCanceledException)
        {
            // If the IP address is unknown, the next login requests it again. An unknown country is stored until the next interval.
            return "";
        }
    }
}
