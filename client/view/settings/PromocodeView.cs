using Brassfold.Cinderlot.ViewModel.Promocode;

namespace Brassfold.Cinderlot.View.Promocode;

/// <summary>The window in which a promo code is typed. The line over the field tells the answer.</summary>
public sealed class PromocodeView : DefaultAnimatedView
{
    private const string Prompt = "promocodes_label_wait";

    private readonly ModelItem<string?> statusKey = new(Prompt);
    private TextLabel header = null!;
    private TextLabel label = null!;
    private InputField inputField = null!;
    private ButtonInfo back = null!;
    private ButtonInfo apply = null!;

    private IReadOnlyModelItem<string?> StatusKey => statusKey;

    [Inject]
    public void Initialize(IPromocodeViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(header, "promocodes_label_main");
        BindText(label, StatusKey);
        BindButton(back, "general_back", viewModel.BackButtonPressed);
        BindButton(apply, "general_apply", Apply);
        inputField.OnSubmit.Add(_ => apply.Invoke());
        inputField.OnCancel.Add(_ => back.Invoke());
        Bind(viewModel.ApplyButtonViewModel.IsInteractive, apply.SetInteractable);
        Bind(viewModel.BackButtonViewModel.IsInteractive, back.SetInteractable);
        Bind(viewModel.PromoCodeStatus, status => statusKey.Set(KeyOf(status)), cached: false);

        void Apply()
        {
            if (inputField.Text != "") viewModel.ApplyPromocodeButtonPressed(inputField.Text);
        }
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        statusKey.Set(Prompt);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        HoldKeyboard(inputField);
    }

    private static string? KeyOf(PromocodeResponseStatus status) => status switch
    {
        PromocodeResponseStatus.Success => Prompt,
        PromocodeResponseStatus.AlreadyUsed => "promocodes_label_used",
        PromocodeResponseStatus.NotExist => "promocodes_label_notexist",
        PromocodeResponseStatus.NotAvailable => "promocodes_label_notavailable",
        PromocodeResponseStatus.Limit => "promocodes_label_limit",
        PromocodeResponseStatus.Expired => "promocodes_label_expired",
        _ => null,
    };
}
