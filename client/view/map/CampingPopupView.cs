using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The camp, where the squad can heal, brew fuel and throw away items from its trunk.</summary>
public sealed class CampingPopupView : DefaultAnimatedView
{
    private HeroCardView heroCardViewTemplate = null!;
    private Image car = null!;
    private ButtonInfo recreateButtonInfo = null!;
    private ButtonInfo craftFuelButtonInfo = null!;
    private ButtonInfo inventoryButtonInfo = null!;
    private ButtonInfo continueButtonInfo = null!;

    [SetByCode]
    private ICampingPopupViewModel viewModel = null!;

    [SetByCode]
    private IMapModel map = null!;

    public RectTransform RecreateButton => recreateButtonInfo.RectTransform;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ICampingPopupViewModel camp, IMapModel map)
    {
        this.map = map;
        viewModel = camp;
        base.Initialize(camp);
        BindButton(craftFuelButtonInfo, "expedition_camping_brew", camp.CraftFuel);
        BindButton(inventoryButtonInfo, "expedition_camping_goto_inventory", camp.OpenInventory);
        BindButton(continueButtonInfo, "expedition_camping_close", camp.Continue);

        // Also handle clicks on the disabled button, so that a message explains that the player has too few medical packs.
        recreateButtonInfo.Setup(camp.Recreate, camp.Recreate, SoundManager);
        Bind(camp.IsRecreateInteractive, recreateButtonInfo.Button.Owner.GetOrAdd<DelayedLock>().SetInteractable);
        IReadOnlyModelItem<int> packs = camp.RecreateRequiredItemQuantity;
        BindLocalized(() => recreateButtonInfo.SetText(Localization.GetText("expedition_camping_heal", packs.Value)), packs);
    }

    protected override void OnFirstOpen() =>
        BindViews(viewModel.Heroes, hero => heroCardViewTemplate.Clone(card => card.Initialize(hero)));

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        car.Sprite = Helper.GetSprite($"map/camp_{Helper.GetCarLook(map.CarInExpeditionIndex.Value)}");
    }
}
