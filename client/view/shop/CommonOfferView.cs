using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>An offer for coins, gems or victory tokens, in the shop of the town or of the arena.</summary>
public sealed class CommonOfferView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private TextLabel titleText = null!;
    private CellContentView cellContentViewTemplate = null!;
    private TextPriceView textPriceView = null!;
    private SceneObject eachNote = null!;
    private SceneObject discountHolder = null!;
    private TextLabel discountText = null!;
    private SceneObject leagueNote = null!;
    private TextLabel leagueText = null!;
    private TextPriceView lockedPrice = null!;
    private SceneObject lockedEachNote = null!;

    [SetByCode]
    private ICommonOfferViewModel offer = null!;

    /// <summary>Raised with the id of the offer when the player clicks it.</summary>
    public event Action<ulong>? OnClick;

    public void Initialize(ICommonOfferViewModel offer)
    {
        this.offer = offer;
        button.Setup(() => OnClick?.Invoke(offer.Id), SoundManager);
        Bind(offer.IsInteractive, button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        BindText(titleText, offer.NameKey);

        // If the offer is a stack of items, show a note that the price is for one item. The price of resources is for the whole amount.
        Bind(offer.Quantity, left =>
        {
            bool isForOne = offer.IsRepurchasable && left > 1;
            eachNote.SetActive(isForOne);
            lockedEachNote.SetActive(isForOne);
        });
        BindLocalized(ShowMissingLeague, [.. offer.Requirements.Select(requirement => requirement.Match)]);
    }

    protected override void OnFirstOpen()
    {
        cellContentViewTemplate.Show(offer.OfferContent.Single());
        textPriceView.Initialize(offer.Price);
        lockedPrice.Initialize(offer.Price);
        discountHolder.SetActive(offer.Price.Discount is not null);
        discountText.Text = $"{offer.Price.Discount?.Value:-0%}";
    }

    /// <summary>If the player must first reach a league, shows this league and the price instead of the button.</summary>
    private void ShowMissingLeague()
    {
        string? league =
            offer.Requirements.OfType<IArenaLeagueOfferRequirementViewModel>().LastOrDefault(each => !each.Match.Value)?.LeagueKey;
        leagueNote.SetActive(league is not null);
        button.Owner.GetOrAdd<CanvasGroup>().Alpha = league is null ? 1 : 0;
        if (league is not null)
            leagueText.Text = Localization.GetText("arena_shop_label_need_rank", Localization.GetText($"arena_rank_{league}_name"));
    }
}
