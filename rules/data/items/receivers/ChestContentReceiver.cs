namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the contents of chests and checks that all items exist.</summary>
public sealed class ChestContentReceiver() : FileReceiver<ChestContent>("ChestContent.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ChestKey chest in stuff.Get<ChestKey>().Where(chest => !Items.Has(chest.Key)))
            AddError(chest.At(nameof(chest.Key)), $"No one drop in chest {chest.Key}");
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "ChestContent", DropSources.Chest, AddError, AddBuildError);
    }
}
