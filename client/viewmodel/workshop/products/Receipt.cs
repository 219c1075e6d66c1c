using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IReceipt
{
    string Key { get; }
    IProduct Product { get; }
    INewNotificationViewModel? NewNotification { get; }
}

public interface IBlueprint : IReceipt
{
    /// <summary>Whether the player has the blueprint, which is used up when he crafts the item.</summary>
    IReadOnlyModelItem<bool> Available { get; }
}

/// <summary>View-model of a recipe. It can have a "new" badge only if a notification provider is given.</summary>
public class Receipt(Model.Workshop.IReceipt recipe, INewNotificationProvider? markers = null) : IReceipt, IDisposable
{
    private SingleNewNotificationViewModel? badge;

    public string Key => recipe.Key;

    public IProduct Product { get; } = ProductFactory.Create(recipe.Product);

    public INewNotificationViewModel? NewNotification => markers is null ? null : badge ??= new(markers, recipe);

    public void Dispose() => badge?.Dispose();
}

public sealed class Blueprint(Model.Workshop.IBlueprint blueprint, INewNotificationProvider? markers, bool available)
    : Receipt(blueprint, markers), IBlueprint
{
    public IReadOnlyModelItem<bool> Available { get; } = new ModelItem<bool>(available);
}
