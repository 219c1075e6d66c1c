namespace Brassfold.Cinderlot.ViewModel.CellContent;

public interface IHeroQuestDialogueCellContentViewModel
    : ICellContentIconViewModel, ICellContentRarityViewModel, ICellContentHeroChangeHpViewModel;

/// <summary>A hero whom a step of a quest has hurt or healed.</summary>
public sealed class HeroQuestDialogueCellContentViewModel(string apperanceKey, RarityEnum rarity, int changeHpValue, bool wasDead)
    : IHeroQuestDialogueCellContentViewModel
{
    public string IconSpritePath => Helper.GetHeroIconSpritePath(apperanceKey);

    public RarityEnum Rarity => rarity;

    public int ChangeHpValue => changeHpValue;

    public bool WasDead => wasDead;
}
