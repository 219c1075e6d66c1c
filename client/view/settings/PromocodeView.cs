using Brassfold.Cinderlot.ViewModel.Promocode;

namespace Brassfold.Cinderlot.View.Promocode;

/// <summary>
/// The window for a promo code. If a code is rejected, the text above the field shows the reason until the player types again.
/// </summary>
public sealed class PromocodeView : DefaultAnimatedView
{
    private readonly ModelItem<string?> refusal = new(null);
    private TextLabel header = null!;
    private TextLabel label = null!;
    private InputField inputField = null!;
    private ButtonInfo back = null!;
    private ButtonInfo apply = null!;

    [Inject]
    public void Initialize(IPromocodeViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(header, "promocodes_label_main");
        BindLocalized(ShowLine, refusal);
        BindButton(back, "close", viewModel.BackButtonPressed);
        BindButton(apply, "general_apply", () => viewModel.ApplyPromocodeButtonPressed(inputField.Text));
        BindKeys(inputField, enter: apply, escape: back);
        inputField.OnValueChanged.Add(_ =>
        {
            refusal.Set(null);
            Unlock();
        });
        BindWithoutArgument(viewModel.ApplyButtonViewModel.IsInteractive, Unlock);
        Bind(viewModel.BackButtonViewModel.IsInteractive, back.SetInteractable);
        Bind(viewModel.PromoCodeStatus, ShowAnswer, cached: false);

        void Unlock() => apply.SetInteractable(viewModel.ApplyButtonViewModel.IsInteractive.Value && inputField.Text != "");
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        refusal.Set(null);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        HoldKeyboard(inputField);
    }

    private static string? KeyOf(PromocodeResponseStatus status) => status switch
    {
        PromocodeResponseStatus.AlreadyUsed => "promocodes_label_used",
        PromocodeResponseStatus.NotExist => "promocodes_label_notexist",
        PromocodeResponseStatus.NotAvailable => "promocodes_label_notavailable",
        PromocodeResponseStatus.Limit => "promocodes_label_limit",
        PromocodeResponseStatus.Expired => "promocodes_label_expired",
        _ => null,
    };

    private void ShowAnswer(PromocodeResponseStatus status)
    {
        // Clear the field if the player has used the code, now or earlier. Keep any other code, so that he can correct a typing error.
        if (status is PromocodeResponseStatus.Success or PromocodeResponseStatus.AlreadyUsed) inputField.Text = "";
        refusal.Set(KeyOf(status));
    }

    private void ShowLine()
    {
        inputField.IsRefused = refusal.Value is not null;
        label.Text = refusal.Value is { } reason
            ? $"<color=badText>{Localization.GetText(reason)}</color>"
            : Localization.GetText("promocodes_label_wait");
    }
}
