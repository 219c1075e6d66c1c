using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

internal static class ProductExtensions
{
    /// <summary>
    /// Returns the name of a product. For a mod, the name includes the grade, because mods of all grades have the same name.
    /// </summary>
    public static string NameWithGrade(this IProduct product, ILocalization localization)
    {
        string name = localization.GetText(product.NameKey);
        return product is ModProduct mod ? $"{name} ({Helper.GetBigLetterOfRarity(mod.Rarity)})" : name;
    }
}
