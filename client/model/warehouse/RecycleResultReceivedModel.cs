using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.Model.Warehouse;

public interface IRecycleResultReceivedModelInternal
{
    void OnReceived(Msg.RecycleResponse response);
}

/// <summary>
/// Adds the items, designs, currencies and resources that the player has gained by recycling to the reward queue. The title of the reward
/// shows the recycled item.
/// </summary>
public sealed class RecycleResultReceivedModel(IRewardModel rewards) : IRecycleResultReceivedModelInternal
{
    public void OnReceived(Msg.RecycleResponse response)
    {
        Log.Info($"RecycleResponse {response}");
        Msg.ItemsHolderChangeMessage shown = response.InventoryChangeItems ?? new();
        rewards.AddRewardToQueue(new RewardArgs(RewardSourceEnum.Recycle)
        {
            TitleItem = shown.RemovedItems.Select(ClientSession.ItemFactory.GetItem).FirstOrDefault(),
            Items =
            [
                .. shown.AddedItems.Select(ClientSession.ItemFactory.GetItem),
                .. response.UnlockedDrawings.Select(drawing => new DrawingItem(ClientSession.DrawingFactory.Create(drawing))),
            ],
            Currency = [.. response.AddedCurrencies.Select(gain => new CurrencyInfo((CurrencyEnum)gain.Key, gain.Value))],

            // If the storage was nearly full, the added amount of a resource may be less than 1. The window does not show such amounts.
            Resources =
            [
                .. from gain in response.AddedResources
                   where gain.Value >= 1
                   select new ResourceInfo((ResourceEnum)gain.Key, (int)gain.Value),
            ],
        });
    }
}
