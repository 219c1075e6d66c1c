/*
 * Carries the result of a quest for one hero to a cell, as given at construction. Only the icon
 * path is derived, from the appearance key; the other values are returned unchanged.
 */
namespace Brassfold.Cinderlot.ViewModel.CellContent;

public interface IHeroQuestDialogueCellContentViewModel
    : ICellContentIconViewModel, ICellContentRarityViewModel, ICellContentHeroChangeHpViewModel;

/// <summary>A hero whose health was changed by a quest.</summary>
public sealed class HeroQuestDialogueCellContentViewModel(string apperanceKey, RarityEnum rarity, int changeHpValue, bool wasDead)
    : IHeroQuestDialogueCellContentViewModel
{
    public string IconSpritePath => Helper.GetHeroIconSpritePath(apperanceKey);

    public RarityEnum Rarity => rarity;

    public int ChangeHpValue => changeHpValue;

    public bool WasDead => wasDead;
}
