namespace Brassfold.Cinderlot.Model;

public interface ICountryDefinitionModel
{
    IReadOnlyModelItem<string?> Country { get; }
    IReadOnlyModelItem<bool> IsShowBrowserButton { get; }

    void UpdateCountry(string? country);
}

/// <summary>The player's country. The desktop game asks nobody where it runs, so it is unknown until someone says it.</summary>
public sealed class CountryDefinitionModel : ICountryDefinitionModel
{
    private readonly ModelItem<string?> country = new(null);
    private readonly ModelItem<bool> isShowBrowserButton = new(false);

    public IReadOnlyModelItem<string?> Country => country;

    public IReadOnlyModelItem<bool> IsShowBrowserButton => isShowBrowserButton;

    public void UpdateCountry(string? country)
    {
        this.country.Set(country);
        isShowBrowserButton.Set(country == "RU");
    }
}
