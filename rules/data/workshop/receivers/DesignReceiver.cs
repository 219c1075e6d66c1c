namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads designs. The items that they produce must exist. Otherwise, players with such a design could not log in.</summary>
public abstract class DesignReceiver<T>(string fileName) : FileReceiver<T>(fileName) where T : BaseItem, ICraftTable, IReceiptMap, new()
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (T row in Items)
        {
            TryBuild(row.At(nameof(IReceiptMap.Key)), () => ProductFactory.Create(row, stuff));
            ValidationHelper.ValidateWorkshopLevel(row.ForgeLevel, row.At(nameof(row.ForgeLevel)), stuff, AddBuildError);
        }
    }
}

public sealed class CraftEquipReceiver() : DesignReceiver<CraftEquipmentTable>("CraftEquipmentDesign.csv");

public sealed class CraftItemTableReceiver() : DesignReceiver<CraftItemTable>("CraftItemDesign.csv");
