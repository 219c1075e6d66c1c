using Brassfold.Cinderlot.Model.Fsm.Promocode;

namespace Brassfold.Cinderlot.ViewModel.Promocode;

public interface IPromocodeViewModel : IInteractableViewModel
{
    IButtonViewModel ApplyButtonViewModel { get; }
    IButtonViewModel BackButtonViewModel { get; }

    /// <summary>Notifies on every answer, also when it repeats the last one.</summary>
    IReadOnlyModelItem<PromocodeResponseStatus> PromoCodeStatus { get; }

    void BackButtonPressed();
    void ApplyPromocodeButtonPressed(string code);
}

/// <summary>The promo code window, whose button rests for a while after each answer.</summary>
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

        // Not only at the next tick: the button would come alive for a frame between the answer and its rest.
        BindWithoutArgument(model.PromoCodeStatus, Tick);
    }

    public IButtonViewModel ApplyButtonViewModel => applyButton;

    public IButtonViewModel BackButtonViewModel => backButton;

    public IReadOnlyModelItem<PromocodeResponseStatus> PromoCodeStatus => model.PromoCodeStatus;

    public void Tick() => requestTimerReady.Set(model.RequestLimit.IsReady);

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);

    public void ApplyPromocodeButtonPressed(string code) => model.ApplyPromocode(code);
}
