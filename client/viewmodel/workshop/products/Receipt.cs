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
    /// <summary>Whether the player has the paper that one craft uses up.</summary>
    IReadOnlyModelItem<bool> Available { get; }
}

/// <summary>One recipe of a list. It has a "new" badge only where a provider is given.</summary>
public class Receipt(Model.Workshop.IReceipt recipe, INewNotificationProvider? markers = null) : IReceipt, IDisposable
{
    private SingleNewNotificationViewModel? badge;

    public string Key => recipe.Key;

    public IProduct Product { get; } = ProductFactory.Create(recipe.Product);

    // Made when a cell first asks: the recipe may reach its list before it reaches the provider.
    public INewNotificationViewModel? NewNotification => markers is null ? null : badge ??= new(markers, recipe);

    public void Dispose() => badge?.Dispose();
}

public sealed class Blueprint(Model.Workshop.IBlueprint blueprint, INewNotificationProvider? markers, bool available)
    : Receipt(blueprint, markers), IBlueprint
{
    public IReadOnlyModelItem<bool> Available { get; } = new ModelItem<bool>(available);
}
