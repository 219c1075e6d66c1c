namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Defines the colours of special offers.</summary>
public static class OfferHelper
{
    /// <summary>Whether the offer contains charges for the battle analyzer. The views present such an offer differently.</summary>
    public static bool IsAnalyzer(string? artKey) => artKey == "analyzer_1";

    public static Color GetOfferTitleTextColors(string key) => Color.Parse(key switch
    {
        "relic_ss" or "relic_pack" => "#E8A134",
        "road_pack" => "#F7CF9B",
        "field_surgeon" => "#B7DFE8",
        _ => "#D4D6DD",
    });

    /// <summary>Returns the two colours of the gradient in the title of a special offer.</summary>
    public static (Color Top, Color Foot) GetOfferHeadlineColors(string key) => key switch
    {
        "road_pack" => (Color.Parse("#FFF3C8"), Color.Parse("#F0A93A")),
        "field_surgeon" => (Color.Parse("#EEFCFF"), Color.Parse("#5FB6CC")),
        _ => (Color.Lerp(GetOfferLightColor(key), Color.White, 0.7f), GetOfferLightColor(key)),
    };

    /// <summary>Returns the colour of the rays and the edge of a special offer.</summary>
    public static Color GetOfferLightColor(string key) => Color.Parse(key switch
    {
        "road_pack" => "#F0A84A",
        "field_surgeon" => "#7CC4D6",
        "soup_card" => "#A9CF6E",
        "of_the_day" => "#C79BEA",
        _ => "#FFE9C0",
    });

    public static Color GetOfferGlowColor(string key) => Color.Parse(key switch
    {
        "road_pack" => "#B0601E",
        "field_surgeon" => "#286E88",
        "soup_card" => "#587A2C",
        "of_the_day" => "#70488C",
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
