using Brassfold.Cinderlot.Model.Fsm.Promocode;

namespace Brassfold.Cinderlot.ViewModel.Promocode;

public interface IPromocodeViewModel : IInteractableViewModel
{
    IButtonViewModel ApplyButtonViewModel { get; }
    IButtonViewModel BackButtonViewModel { get; }

    /// <summary>
    /// The server's response to the promo code. Listeners are notified of each response, even if it is the same as before.
    /// </summary>
    IReadOnlyModelItem<PromocodeResponseStatus> PromoCodeStatus { get; }

    void BackButtonPressed();
    void ApplyPromocodeButtonPressed(string code);
}

/// <summary>View-model of the promo code window. After each response from the server, the button is disabled for a while.</summary>
public sealed class PromocodeViewModel : NestedStateMachineViewModel<IPromocodeState>, IPromocodeViewModel, ITickable
{
    private readonly ButtonViewModel applyButton = new();
    private readonly ButtonViewModel backButton = new();
    private readonly ModelItem<bool> requestTimerReady = new(false);
    private readonly IPromocodeModel model;
    private readonly INestedStateMachine windows;

    public PromocodeViewModel(IPromocodeModel model, INestedStateMachine windows) : base(windows)
    {
        this.model = model;
        this.windows = windows;
        applyButton.BindBoolInversed(model.RequestInProcess);
        applyButton.BindBoolNormal(requestTimerReady);
        backButton.BindBoolInversed(model.BackButtonBlocked);
        OnUnbind(applyButton.Unbind);
        OnUnbind(backButton.Unbind);

        // Without this call, the button would be active between the response and the next Tick.
        BindWithoutArgument(model.PromoCodeStatus, Tick);
    }

    public IButtonViewModel ApplyButtonViewModel => applyButton;

    public IButtonViewModel BackButtonViewModel => backButton;

    public IReadOnlyModelItem<PromocodeResponseStatus> PromoCodeStatus => model.PromoCodeStatus;

    public void Tick() => requestTimerReady.Set(model.RequestLimit.IsReady);

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);

    public void ApplyPromocodeButtonPressed(string code) => model.ApplyPromocode(code);
}
