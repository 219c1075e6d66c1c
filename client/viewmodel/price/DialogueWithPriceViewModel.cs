using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel;

public interface IDialogueWithPriceViewModel : IDialogueViewModel
{
    IPriceItemViewModel Price { get; }
}

/// <summary>View-model of the window for questions that the player accepts by paying a price.</summary>
public sealed class DialogueWithPriceViewModel : MessageViewModelBase<IDialogueWithPriceState>, IDialogueWithPriceViewModel
{
    public DialogueWithPriceViewModel(
        IMessageWithPriceModel message,
        IReadOnlyNestedStateMachine windows,
        IPriceItemViewModelFactory priceItemViewModelFactory,
        IToastNotificationsViewModelInternal toasts,
        ReadingTime reading)
        : base(windows, message, reading, message.Accept, message.Decline)
    {
        Price = Own(priceItemViewModelFactory.GetPriceItemViewModel().Follow(message.Price));

        message.OnNotEnoughResources += ShowShortage;
        OnUnbind(() => message.OnNotEnoughResources -= ShowShortage);

        void ShowShortage() => toasts.AddNotStackableToast("not_enough_resources", this);
    }

    public IPriceItemViewModel Price { get; }
}
