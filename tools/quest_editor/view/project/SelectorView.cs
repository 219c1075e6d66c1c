/*
 * Keeps one card view per quest and switches cards on or off to match the filter text.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows a card for each quest, the newest first. The filter hides cards that do not contain all its words.</summary>
public sealed class SelectorView : DefaultView
{
    private CardView proto = null!;
    private string[] filter = [];
    private IReadOnlyDictionary<ICardViewModel, CardView> cards = null!;

    [Inject]
    public void Initialize(ISelectorViewModel viewModel)
    {
        base.Initialize(viewModel);
        // Must precede the filter binding, whose callback goes through cards.
        cards = BindViews(viewModel.Cards, Add);
        Bind(viewModel.Filter, Filter);
    }

    private CardView Add(ICardViewModel card)
    {
        CardView view = proto.Clone();
        view.Transform.MoveFirst();
        view.Initialize(card);
        // Runs after Initialize, which fills SearchText, so a card added later obeys the current
        // filter too.
        Filter(view);
        return view;
    }

    private void Filter(string? filter)
    {
        // "Wolf  7" becomes wolf and 7, and a card must contain both. Empty text gives no words,
        // which matches every card.
        this.filter = (filter ?? "").ToLowerInvariant().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (CardView card in cards.Values) Filter(card);
    }

    private void Filter(CardView card) => card.Owner.SetActive(Array.TrueForAll(filter, card.SearchText.Contains));
}
