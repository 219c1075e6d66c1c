using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>A note about items, currencies or resources that the player got or gave away in a dialogue.</summary>
public sealed class ItemsNoteView : NoteView
{
    private TextLabel titleText = null!;
    private TextLabel namesText = null!;
    private CellContentView cellTemplate = null!;

    public NoteView Initialize(IItemsNoteViewModel items, string titleKey)
    {
        Write(titleText, titleKey);
        ICellContentBaseViewModel[] cells = [.. items.Currencies.Concat(items.Items).Concat(items.Resources)];
        foreach (ICellContentBaseViewModel content in cells) cellTemplate.Show(content);
        BindWithoutArgument(Localization.Language, () => namesText.Text =
            string.Join(", ", cells.OfType<ICellContentNameViewModel>().Select(item => Localization.GetText(item.NameKey))));
        return this;
    }
}

/// <summary>A note about heroes who were hurt or healed in a dialogue.</summary>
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
