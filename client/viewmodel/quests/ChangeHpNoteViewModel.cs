using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.CellContent;

namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>View-model of a note that the health of the squad has changed. It contains a cell for each hero.</summary>
public sealed class ChangeHpNoteViewModel(IChangeHpQuestMenuNote note) : IChangeHpNoteViewModel
{
    public int Value { get; } = note.Value;

    public IReadOnlyList<IHeroQuestDialogueCellContentViewModel> Heroes { get; } =
    [
        .. note.Heroes.Select(
            hero => new HeroQuestDialogueCellContentViewModel(hero.AppearanceKey, hero.Rarity, note.Value, wasDead: false)),
    ];
}
