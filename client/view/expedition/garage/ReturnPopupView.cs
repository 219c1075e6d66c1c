using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>
/// Shows what a car has brought back. The player can unload it or leave it in the car. He can also double the coins and the experience, and
/// throw the items away.
/// </summary>
public sealed class ReturnPopupView : DefaultAnimatedView
{
    private TextLabel headerText = null!;
    private AmountView exp = null!;
    private AmountView soft = null!;
    private ScrollView scroll = null!;
    private LongGrid cells = null!;
    private TextLabel nothingLabel = null!;
    private ButtonInfo dumpButtonInfo = null!;
    private ButtonInfo buttonReady = null!;
    private ButtonInfo buttonTimed = null!;
    private ButtonInfo buttonDoubled = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo goButtonInfo = null!;

    private IReturnPopup load = null!;

    [Inject]
    public void Initialize(IReturnPopup viewModel)
    {
        base.Initialize(viewModel);
        load = viewModel;
        BindText(headerText, "expedition_return_label_main");
        BindButton(dumpButtonInfo, "expedition_return_button_dump", viewModel.Dump);
        BindButton(buttonReady, "expedition_return_can_double", viewModel.Double);
        BindButton(backButtonInfo, "expedition_return_button_later", viewModel.Back);
        BindButton(goButtonInfo, "expedition_return_button_unload", Unload);

        // The player cannot always double the reward. During the cooldown of the video, buttonTimed replaces the normal button, and after
        // the reward was doubled, buttonDoubled does. Both are disabled, but a click shows the reason.
        buttonTimed.Setup(null, viewModel.Double, SoundManager);
        buttonDoubled.Setup(null, viewModel.DoubledAlready, SoundManager);
        BindText(buttonDoubled.Label, "expedition_return_doubled");
        buttonTimed.SetInteractable(false);
        buttonDoubled.SetInteractable(false);

        Bind(viewModel.DumpInteractive, dumpButtonInfo.SetInteractable);
        Bind(viewModel.BackInteractive, backButtonInfo.SetInteractable);
        Bind(viewModel.GoInteractive, goButtonInfo.SetInteractable);
        Bind(viewModel.Items, ShowItems);
        BindLocalized(ShowMoney, viewModel.Exp, viewModel.Soft, viewModel.Doubled, viewModel.DoubleInteractive);
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        scroll.VerticalNormalizedPosition = 1;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsActiveInCanvas) return;

        TimeSpan left = (load.DoubleRewardAdsReadyTime ?? default) - Time.LocalNow;
        buttonTimed.ObjectActive(left > TimeSpan.Zero && !load.Doubled.Value && !load.DoubleInteractive.Value);
        if (buttonTimed.Button.Owner.Active)
            buttonTimed.SetText($"{Localization.GetText("expedition_return_unavailable")} {Helper.GetTimeText(left)}");
    }

    /// <summary>Shows the items, the rarest first.</summary>
    private void ShowItems(IReadOnlyList<IItemViewModel> items)
    {
        nothingLabel.Owner.SetActive(items.Count == 0);
        cells.Show(items.OrderByDescending(item => item.Rarity));
    }

    private void ShowMoney()
    {
        exp.Show(load.Exp.Value, load.Doubled.Value);
        soft.Show(load.Soft.Value, load.Doubled.Value);
        buttonDoubled.ObjectActive(load.Doubled.Value);
        buttonReady.ObjectActive(!load.Doubled.Value && load.DoubleInteractive.Value);
    }

    private void Unload()
    {
        load.SendFlyingCurrency(new FlyingCurrenciesInfo(CurrencyEnum.Soft, load.Soft.Value) { Source = soft.IconTransform.Position });
        load.Go();
    }
}
