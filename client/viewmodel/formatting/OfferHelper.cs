namespace Brassfold.Cinderlot.ViewModel;

/// <summary>The colours of the special offers that have their own.</summary>
public static class OfferHelper
{
    public static Color GetOfferTitleTextColors(string key) => Color.Parse(key is "relic_ss" or "relic_pack" ? "#E8A134" : "#D4D6DD");

    public static Color GetOfferGlowColor(string key) => Color.Parse(key switch
    {
        "drebin" => "#6878C3",
        "kern" => "#D89736",
        "chloe" => "#8491C1",
        "relic_ss" => "#D6EE95",
        "relic_common" => "#91A4E7",
        "relic_pack" => "#809ACC",
        "analyzer_1" => "#360E00",
        "custom_m30_d3_1" => "#334878",
        _ => "#00000000",
    });
}
