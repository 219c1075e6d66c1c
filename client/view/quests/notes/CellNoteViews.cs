using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>What was given or taken.</summary>
public sealed class ItemsNoteView : NoteView
{
    private TextLabel titleText = null!;
    private TextLabel namesText = null!;
    private CellContentView cellTemplate = null!;

    public NoteView Initialize(IItemsNoteViewModel goods, string titleKey)
    {
        Write(titleText, titleKey);
        ICellContentBaseViewModel[] cells = [.. goods.Currencies.Concat(goods.Items).Concat(goods.Resources)];
        foreach (ICellContentBaseViewModel content in cells) cellTemplate.Show(content);
        BindWithoutArgument(Localization.Language, () => namesText.Text =
            string.Join(", ", cells.OfType<ICellContentNameViewModel>().Select(thing => Localization.GetText(thing.NameKey))));
        return this;
    }
}

/// <summary>Who was hurt or healed.</summary>
public sealed class ChangeHpNoteView : NoteView
{
    private TextLabel titleText = null!;
    private CellContentView cellTemplate = null!;

    public NoteView Initialize(IChangeHpNoteViewModel change)
    {
        Write(titleText, change.Value < 0 ? "uiquest_squaddamaged_label" : "uiquest_squadhealed_label");
        foreach (ICellContentBaseViewModel hero in change.Heroes) cellTemplate.Show(hero);
        return this;
    }
}
