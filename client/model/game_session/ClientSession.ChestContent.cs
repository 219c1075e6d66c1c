using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Items;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

// This part updates the possible contents of chests, which change when the player learns a new design.
public sealed partial class ClientSession
{
    [RemotingMethod(nameof(Pushes.UpdateDrawingChestContent))]
    public void UpdateDrawingChestContent(Msg.ChestContentUpdateMessage changedChests) =>
        Models.ChestContentDatabaseModel.UpdateChestsDropInfos(
            changedChests.KeysToRemove, ToChestContent(changedChests.UpdatedChestContent), ToChestContent(changedChests.UpdatedDropTable));

    private static IEnumerable<IChestContent> ToChestContent(IEnumerable<Msg.DropInfoResponse> rows) => rows.Select(row =>
        new ChestContent(row.DropKey, (ItemDropType)row.DropType, row.ItemKey, row.Amount, row.Chance, row.PresentationImportance));

    private void InitializeChestContentDatabase(Msg.ChestContentDatabaseResponse response)
    {
        IEnumerable<IItem> samples = response.ItemInfosDatabase.Select(ItemFactory.GetItem)
            .Concat(response.DrawingInfosDatabase.Select(drawing => new DrawingItem(DrawingFactory.Create(drawing))));
        Models.ChestContentDatabaseModel.Initialize(
            ToChestContent(response.GuaranteedDropDatabase), ToChestContent(response.ChancedDropDatabase), samples);
    }
}
