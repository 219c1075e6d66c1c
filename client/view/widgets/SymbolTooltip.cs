namespace Brassfold.Cinderlot.View;

/// <summary>
/// Shows the name of a symbol, such as a currency, a resource or a faction, as the tooltip of its icon. In a layout, add
/// <c>SymbolTooltip.symbol="soft"</c> and <c>Tooltip.plate="kit/TooltipPlate"</c> to the icon.
/// </summary>
public sealed class SymbolTooltip : LocalizedTooltip
{
    /// <summary>The name of the symbol, as in a sprite tag.</summary>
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
        _ => $"{symbol}_name", // the name of a faction
    };
}
