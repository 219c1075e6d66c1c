namespace Brassfold.Cinderlot.View;

/// <summary>Tells the mouse what the sign of money, a resource or a standing means: <c>SymbolTooltip.symbol="soft"</c>.</summary>
public sealed class SymbolTooltip : LocalizedTooltip
{
    /// <summary>What a sprite tag would name.</summary>
    public string Symbol
    {
        get;
        set
        {
            field = value;
            Key = KeyOf(value);
        }
    } = "";

    private static string KeyOf(string symbol) => symbol switch
    {
        "" => "",
        "fame" => "jobsboard_faction_fame_label",
        _ when Enum.TryParse<CurrencyEnum>(symbol, ignoreCase: true, out _) => $"currencyenum_{symbol}",
        _ when Enum.TryParse<ResourceEnum>(symbol, ignoreCase: true, out _) => $"resourceenum_{symbol}",
        _ => $"{symbol}_name", // a faction
    };
}
