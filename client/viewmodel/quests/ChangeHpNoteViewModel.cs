using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.CellContent;

namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>The squad was hurt or healed; one cell for each hero.</summary>
public sealed class ChangeHpNoteViewModel(IChangeHpQuestMenuNote note) : IChangeHpNoteViewModel
{
    public int Value { get; } = note.Value;

    public IReadOnlyList<IHeroQuestDialogueCellContentViewModel> Heroes { get; } =
    [
        .. note.Heroes.Select(
            hero => new HeroQuestDialogueCellContentViewModel(hero.AppearanceKey, hero.Rarity, note.Value, wasDead: false)),
    ];
}
