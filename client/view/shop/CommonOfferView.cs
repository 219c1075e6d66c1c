using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>The tile of an offer for the game's own money, in the town's shop and the arena's.</summary>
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

    [SetByCode]
    private ICommonOfferViewModel offer = null!;

    /// <summary>Told the offer's id.</summary>
    public event Action<ulong>? OnClick;

    public void Initialize(ICommonOfferViewModel offer)
    {
        this.offer = offer;
        button.Setup(() => OnClick?.Invoke(offer.Id), SoundManager);
        Bind(offer.IsInteractive, button.Owner.GetOrAdd<PatientLock>().SetInteractable);
        BindText(titleText, offer.NameKey);

        // A stack of goods is sold one by one, a heap of resources as a whole, and both show their number.
        Bind(offer.Quantity, left => eachNote.SetActive(offer.IsRepurchasable && left > 1));
        BindLocalized(ShowMissingLeague, [.. offer.Requirements.Select(requirement => requirement.Match)]);
    }

    protected override void OnFirstOpen()
    {
        cellContentViewTemplate.Show(offer.OfferContent.Single());
        textPriceView.Initialize(offer.Price);
        discountHolder.SetActive(offer.Price.Discount is not null);
        discountText.Text = $"{offer.Price.Discount?.Value:-0%}";
    }

    /// <summary>The league that the player still has to reach stands in place of the price.</summary>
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
