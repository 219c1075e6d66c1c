/*
 * Holds the content that a details window shows and connects the window to the state machine.
 * SpecialOfferPopupViewModel hands over the clicked cell through SetContent and then sends the
 * event for the window; the view reads Content and calls Close. The derived classes differ in
 * their state and in the kind of content they accept, and the window for items adds logic of its
 * own.
 */
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface ISpecialOfferContentDetailsPopupViewModel<TContent> : IInteractableViewModel where TContent : class
{
    IReadOnlyModelItem<TContent?> Content { get; }
    void Close();
}

/// <summary>
/// Write side of the window, kept apart from the interface with Content and Close.
/// SpecialOfferPopupViewModel depends on this side alone.
/// </summary>
public interface ISpecialOfferContentDetailsPopupViewModelInternal<in TContent>
{
    void SetContent(TContent content);
}

public interface ISpecialOfferEquipmentItemContentDetailsPopupViewModel
    : ISpecialOfferContentDetailsPopupViewModel<IEquipmentItemOfferContentViewModel>;

public interface ISpecialOfferCharacterContentDetailsPopupViewModel
    : ISpecialOfferContentDetailsPopupViewModel<ICharacterOfferContentViewModel>;

/// <summary>Base class for windows with details of a special offer's content.</summary>
public abstract class SpecialOfferContentDetailsPopupViewModel<TState, TContent>(INestedStateMachine windows)
    : NestedStateMachineViewModel<TState>(windows),
        ISpecialOfferContentDetailsPopupViewModel<TContent>,
        ISpecialOfferContentDetailsPopupViewModelInternal<TContent>
    where TContent : class
{
    /// <summary>
    /// Null until the first SetContent. Close does not reset it, so the last content stays.
    /// </summary>
    private readonly ModelItemWithoutCheck<TContent?> content = new(null);

    public IReadOnlyModelItem<TContent?> Content => content;

    protected INestedStateMachine Windows => windows;

    public void SetContent(TContent content) => this.content.Set(content);

    /// <summary>
    /// Sends an event and changes nothing itself; the state machine decides what follows.
    /// </summary>
    public void Close() => windows.Event(ClosableState.CloseButton);
}

/// <summary>View-model of the window with details of a piece of equipment in a special offer.</summary>
public sealed class SpecialOfferEquipmentItemContentDetailsPopupViewModel(INestedStateMachine windows)
    : SpecialOfferContentDetailsPopupViewModel<ISpecialOfferEquipmentItemContentDetailsState, IEquipmentItemOfferContentViewModel>(windows),
        ISpecialOfferEquipmentItemContentDetailsPopupViewModel;

/// <summary>View-model of the window with details of a hero in a special offer.</summary>
public sealed class SpecialOfferCharacterContentDetailsPopupViewModel(INestedStateMachine windows)
    : SpecialOfferContentDetailsPopupViewModel<ISpecialOfferCharacterContentDetailsState, ICharacterOfferContentViewModel>(windows),
        ISpecialOfferCharacterContentDetailsPopupViewModel;
