namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Colours for texts that are formatted in code.</summary>
public static class UIColors
{
    public static readonly Color White = Color.Parse("#FFFFFF");
    public static readonly Color Grey = Color.Parse("#BECBC1");
    public static readonly Color Green = Color.Parse("#87A727");
    public static readonly Color Red = Color.Parse("#BB1000");
    public static readonly Color Corn = Color.Parse("#A79B61");
    public static readonly Color YGreen = Color.Parse("#7A9E15");
    public static readonly Color Therm = Color.Parse("#ED3B27");
    public static readonly Color Phys = Color.Parse("#8F6D39");
    public static readonly Color Chem = Color.Parse("#5ABD0F");
    public static readonly Color Heal = Color.Parse("#50CA73");
    public static readonly Color Buff = Color.Parse("#FFFF00");
    public static readonly Color Debuff = Color.Parse("#800080");

    // These colours are part of the public API. The game itself does not use them.
    public static readonly Color Olive = Color.Parse("#778C00");
    public static readonly Color Blue = Color.Parse("#3C96CF");
    public static readonly Color Tasman = Color.Parse("#D1DED4");
    public static readonly Color Yellow = Color.Parse("#D7E22C");
    public static readonly Color Orange = Color.Parse("#FF9E00");
    public static readonly Color AdsLabel = Color.Parse("#9D9788");
    public static readonly Color TGray = Color.Parse("#9DA99F");
}
