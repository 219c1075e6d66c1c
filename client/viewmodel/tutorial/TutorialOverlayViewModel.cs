using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

public interface ITutorialOverlayViewModel : IInteractableViewModel, ITutorialOverlayModel;

/// <summary>View-model of the overlay that tutorials use. It accepts clicks only while a screen with tutorials is on top.</summary>
public sealed class TutorialOverlayViewModel(ITutorialOverlayModel overlayModel, IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<ITutorialState>(windows), ITutorialOverlayViewModel
{
    public IReadOnlyModelItemList<IOverlayArea> Areas => overlayModel.Areas;

    public IReadOnlyModelItem<string?> IconID => overlayModel.IconID;

    public IReadOnlyModelItem<string?> MessageKey => overlayModel.MessageKey;

    public IReadOnlyModelItem<float> MessagePosition => overlayModel.MessagePosition;

    public IReadOnlyModelItem<bool> RaycastTarget => overlayModel.RaycastTarget;

    public IReadOnlyModelItem<bool> ContinuesOnAnyTap => overlayModel.ContinuesOnAnyTap;

    public IReadOnlyModelItem<TutorialFtue> TutorialFtue => overlayModel.TutorialFtue;

    public Action<float>? OnMessagePositionChanged
    {
        get => overlayModel.OnMessagePositionChanged;
        set => overlayModel.OnMessagePositionChanged = value;
    }

    private ITutorialOverlayModel? Listener => IsInteractive.Value ? overlayModel : null;

    public void AreaOnClick(IOverlayArea area) => Listener?.AreaOnClick(area);

    public void AreaOnHoldStart(IHoldOverlayArea area) => Listener?.AreaOnHoldStart(area);

    public void AreaOnHoldRelease(IHoldOverlayArea area) => Listener?.AreaOnHoldRelease(area);

    public void OnClick() => Listener?.OnClick();
}
