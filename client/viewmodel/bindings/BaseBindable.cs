namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>Base class of view-models. It stores all bindings, so that <see cref="Dispose"/> releases them together.</summary>
public abstract class BaseBindable : IDisposable
{
    private readonly List<Action> unbindList = [];

    public virtual void Dispose() => Unbind();

    protected void Bind<T>(IReadOnlyModelItem<T> target, Action<T> receiver, bool invokeOnStart = true) =>
        BindWithoutArgument(target, () => receiver(target.Value), invokeOnStart);

    /// <summary>Calls the receiver after each change of an observable object until this view-model is disposed.</summary>
    /// <remarks>
    /// A list notifies this receiver only when its Clear method is called. Use <see cref="BindToChangeCollection"/> for every change.
    /// </remarks>
    protected void BindWithoutArgument(IReadOnlyModelItem target, Action receiver, bool invokeOnStart = true)
    {
        Action wrapper = () => receiver();
        target.Bind(wrapper);
        OnUnbind(() => target.Unbind(wrapper));

        // An error in the first call is only logged, so that the view-model is still created and receives the next change.
        if (invokeOnStart) Log.RunSafely(receiver);
    }

    protected void BindToAddItem<T>(IReadOnlyModelItemList<T> target, Action<T> receiver, bool takeCurrentItems = true)
    {
        Action<T> wrapper = item => receiver(item);
        target.BindToAddItem(wrapper);
        OnUnbind(() => target.UnbindToAddItem(wrapper));
        if (!takeCurrentItems) return;

        foreach (T item in target) receiver(item);
    }

    protected void BindToRemoveItem<T>(IReadOnlyModelItemList<T> target, Action<T> receiver)
    {
        Action<T> wrapper = item => receiver(item);
        target.BindToRemoveItem(wrapper);
        OnUnbind(() => target.UnbindToRemoveItem(wrapper));
    }

    protected void BindToChangeCollection<T>(IReadOnlyModelItemList<T> target, Action<IReadOnlyList<T>> receiver, bool invokeOnStart = true)
    {
        Action<IReadOnlyList<T>> wrapper = items => receiver(items);
        target.BindOnCollectionChange(wrapper);
        OnUnbind(() => target.UnbindOnCollectionChange(wrapper));
        if (invokeOnStart) Log.RunSafely(() => receiver(target));
    }

    /// <summary>Adds an action that runs when the bindings are released, such as removing an event handler.</summary>
    protected void OnUnbind(Action release) => unbindList.Add(release);

    /// <summary>Disposes an object together with this view-model.</summary>
    protected T Own<T>(T part) where T : IDisposable
    {
        OnUnbind(part.Dispose);
        return part;
    }

    protected void Unbind()
    {
        Action[] releases = [.. unbindList];
        unbindList.Clear();
        foreach (Action release in releases) release();
    }
}
