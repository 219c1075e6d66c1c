using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

internal static class ProductExtensions
{
    /// <summary>The mods of all grades share a name, so theirs says which it is.</summary>
    public static string NameWithGrade(this IProduct product, ILocalization localization)
    {
        string name = localization.GetText(product.NameKey);
        return product is ModProduct mod ? $"{name} ({Helper.GetBigLetterOfRarity(mod.Rarity)})" : name;
    }
}
