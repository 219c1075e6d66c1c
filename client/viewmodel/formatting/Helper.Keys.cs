/*
 * Builds localization keys for items, mods and car stats by adding fixed prefixes and suffixes, so
 * a renamed enum member also changes its key.
 */
namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    public static string GetItemNameKey(string key) => key + "_name";

    public static string GetItemDescriptionKey(string key) => key + "_desc";

    public static string GetDrawingitemDescriptionKey(string key) => key + "_craft";

    public static string GetModNameKey(ModTypeEnum type) => GetItemNameKey(GetModInfoKey(type));

    public static string GetModInfoKey(ModTypeEnum type) => "mod_" + type.LowerName();

    public static string GetCarStatNameKey(CarStatsEnum stat) => $"car_{CarStatWord(stat)}_name";

    public static string GetCarStatSizeKey(CarStatsEnum stat) => $"car_{CarStatWord(stat)}_size";

    /// <summary>
    /// Two stats use a word other than their enum name: Fuel gives car_fueltank_name and Trunk
    /// gives car_trunksize_name.
    /// </summary>
    private static string CarStatWord(CarStatsEnum stat) => stat switch
    {
        CarStatsEnum.Fuel => "fueltank",
        CarStatsEnum.Trunk => "trunksize",
        _ => stat.LowerName(),
    };
}
