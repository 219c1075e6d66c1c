/*
 * Passes a hero's data from the model to the cell and the details window, and derives his icon and
 * name from his keys.
 */
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A hero in an offer, with the ranges of his stats.</summary>
public sealed class CharacterOfferContentViewModel(ICharacterOfferContent content) : OfferContentViewModel, ICharacterOfferContentViewModel
{
    public override string IconSpritePath => Helper.GetHeroIconSpritePath(content.CharacterKey);

    /// <summary>
    /// Built from the class, not from CharacterKey, so two heroes of one class have the same name
    /// key.
    /// </summary>
    public string NameKey => "classname_" + ClassKey;

    public RarityEnum Rarity => content.Rarity;

    public string ClassKey => content.ClassKey;

    public string AppearanceKey => content.AppearanceKey;

    public CharacterRoleEnum Role => content.Role;

    public decimal PowerMin => content.PowerMin;

    public decimal PowerMax => content.PowerMax;

    /// <summary>
    /// Wrapped once at creation; the other properties ask the model on each access.
    /// </summary>
    public IReadOnlyList<IStatIntervalViewModel> Stats { get; } = [.. content.Stats.Select(range => new StatIntervalViewModel(range))];
}
