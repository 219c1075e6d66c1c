namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>Contains a view-model for each item of a model's list, and disposes it when the item is removed.</summary>
public sealed class MirroredList<TModel, TViewModel> : BaseBindable where TModel : class where TViewModel : class
{
    private readonly Dictionary<TModel, TViewModel> byModel = new(ReferenceEqualityComparer.Instance);
    private readonly ModelItemList<TViewModel> items = [];

    /// <param name="source">The list of the model.</param>
    /// <param name="create">Creates the view-model of an item. If it returns null, the item is skipped.</param>
    public MirroredList(IReadOnlyModelItemList<TModel> source, Func<TModel, TViewModel?> create)
    {
        BindToAddItem(source, model => Add(model, create(model)));
        BindToRemoveItem(source, Remove);
        OnUnbind(() => byModel.Keys.ToList().ForEach(Remove));
    }

    public IReadOnlyModelItemList<TViewModel> Items => items;

    private void Add(TModel model, TViewModel? viewModel)
    {
        if (viewModel is not null && byModel.TryAdd(model, viewModel)) items.Add(viewModel);
    }

    private void Remove(TModel model)
    {
        if (!byModel.Remove(model, out TViewModel? viewModel)) return;

        items.Remove(viewModel);
        (viewModel as IDisposable)?.Dispose();
    }
}
