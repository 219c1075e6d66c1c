namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>Keeps one view-model for each item of a model's list, and disposes of it when the item goes.</summary>
public sealed class MirroredList<TModel, TViewModel> : BaseBindable where TModel : class where TViewModel : class
{
    private readonly Dictionary<TModel, TViewModel> byModel = new(ReferenceEqualityComparer.Instance);
    private readonly ModelItemList<TViewModel> items = [];

    /// <param name="source">The model's list.</param>
    /// <param name="create">Makes an item's view-model; null leaves the item out.</param>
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
