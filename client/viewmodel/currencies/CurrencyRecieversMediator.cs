/*
 * Sends flying money to the first receiver that accepts its currency. The backup is appended last,
 * so it is asked only if all the others refuse.
 */
namespace Brassfold.Cinderlot.ViewModel.Currencies;

public interface ICurrencyRecieverMediatorViewModel
{
    void Recieve(FlyingCurrenciesInfo info);
}

/// <summary>Finds the counter to which flying coins or gems move.</summary>
public sealed class CurrencyRecieversMediator(
    IReadOnlyList<IFlyingCurrencyRecieverInternal> recievers,
    IPhantomCurrencyRecieverViewModelInternal backupReciever,
    IPlayerCurrenciesViewModel playerCurrencies) : ICurrencyRecieverMediatorViewModel
{
    public void Recieve(FlyingCurrenciesInfo info)
    {
        IFlyingCurrencyRecieverBase? reciever =
            recievers.Append<IFlyingCurrencyRecieverBase>(backupReciever).FirstOrDefault(screen => screen.CanRecieve(info.Currency));

        // Without a receiver nothing flies, so the delayed reward is added to the displayed amount
        // directly.
        if (reciever is null) playerCurrencies.ApplyNextDelta(info.Currency);
        else reciever.Recieve(info);
    }
}
