namespace Brassfold.Common.View.Bindings;

/// <summary>
/// A view that follows its view-model. By default, it receives changes only while it is visible, at the end of the frame. If a value has
/// changed several times, the view receives only the last value.
/// </summary>
public abstract partial class BaseBindableBehaviour : CustomBehaviour
{
    private readonly OrderedDictionary<(object Target, Delegate Receiver), Action> changes = [];

    // The notifications about changed lists that the view has not received yet, in the order of the changes. AddedItem identifies the
    // notification of an added item, so that the removal of this item can cancel it.
    private readonly List<(object? AddedItem, Action Notify)> collectionChanges = [];

    private readonly List<Action> unbindList = [];
    private bool wasOpened;

    /// <summary>Whether all canvases from the view up to the root are active and enabled.</summary>
    protected bool IsActiveInCanvas => Canvas.Shows(Transform);

    protected void Bind<T>(IReadOnlyModelItem<T> target, Action<T> receiver, bool cached = true, bool invokeOnStart = true)
    {
        Follow(target, receiver, () => receiver(target.Value), cached);
        if (invokeOnStart) receiver(target.Value);
    }

    protected void BindWithoutArgument<T>(IReadOnlyModelItem<T> target, Action receiver, bool cached = true, bool invokeOnStart = true)
    {
        Follow(target, receiver, receiver, cached);
        if (invokeOnStart) receiver();
    }

    /// <summary>
    /// After the initial call, calls the receiver only when the whole list is cleared at once, not when single items are added or removed.
    /// To receive every change, use <see cref="BindToChangeCollection"/>.
    /// </summary>
    protected void BindWithoutArgument<T>(IReadOnlyModelItemList<T> target, Action receiver, bool cached = true, bool invokeOnStart = true)
    {
        Action notify = Follow(target, receiver, receiver, cached);
        if (invokeOnStart) notify();
    }

    protected void BindToAddItem<T>(
        IReadOnlyModelItemList<T> target, Action<T> receiver, bool takeCurrentItems = true, bool cached = true) =>
        FollowItems(target.BindToAddItem, target.UnbindToAddItem, receiver, cached, takeCurrentItems ? target : []);

    protected void BindToRemoveItem<T>(IReadOnlyModelItemList<T> target, Action<T> receiver, bool cached = true) =>
        FollowItems(target.BindToRemoveItem, target.UnbindToRemoveItem, receiver, cached, []);

    protected void BindToAddItem<TKey, TValue>(
        IReadOnlyModelItemDictionary<TKey, TValue> target,
        Action<IPair<TKey, TValue>> receiver,
        bool takeCurrentItems = true,
        bool cached = true)
    {
        IEnumerable<IPair<TKey, TValue>> present = target.Select(entry => new Pair<TKey, TValue>(entry.Key, entry.Value));
        FollowItems(target.BindToAddItem, target.UnbindToAddItem, receiver, cached, takeCurrentItems ? present : []);
    }

    protected void BindToRemoveItem<TKey, TValue>(
        IReadOnlyModelItemDictionary<TKey, TValue> target, Action<IPair<TKey, TValue>> receiver, bool cached = true) =>
        FollowItems(target.BindToRemoveItem, target.UnbindToRemoveItem, receiver, cached, []);

    /// <summary>Calls the receiver with the whole list after a change. Several changes in one frame cause only one call.</summary>
    protected void BindToChangeCollection<T>(
        IReadOnlyModelItemList<T> target, Action<IReadOnlyList<T>> receiver, bool invokeOnStart = true)
    {
        Action<IReadOnlyList<T>> notify = _ => changes[(target, receiver)] = () => receiver(target);
        target.BindOnCollectionChange(notify);
        OnUnbind(() => target.UnbindOnCollectionChange(notify));
        if (invokeOnStart) notify(target);
    }

    /// <summary>Registers an action for <see cref="Unbind"/>, such as the removal of an event handler.</summary>
    protected void OnUnbind(Action release) => unbindList.Add(release);

    /// <summary>Removes all bindings and drops the waiting changes. Call this before you bind the view to another view-model.</summary>
    protected virtual void Unbind()
    {
        Action[] releases = [.. unbindList];
        unbindList.Clear();
        foreach (Action release in releases) release();
        changes.Clear();
        collectionChanges.Clear();
    }

    /// <summary>
    /// Lets subclasses set up the view when it first becomes visible. Runs only once, before the view receives the waiting changes.
    /// </summary>
    protected virtual void OnFirstOpen()
    {
    }

    protected override void OnLateFrame() => ApplyChanges();

    protected override void OnDestroyed() => Unbind();

    /// <summary>
    /// Removes the bindings of a view that was never active. Its parent may have bound it, and a single binding would keep the whole scene
    /// in memory.
    /// </summary>
    protected override void OnDiscarded() => Unbind();

    protected void ApplyChanges()
    {
        if ((wasOpened && changes.Count + collectionChanges.Count == 0) || !IsActiveInCanvas) return;

        if (!wasOpened)
        {
            wasOpened = true;
            OnFirstOpen();
        }

        // Each loop delivers only the notifications that are waiting when it starts. If they cause further notifications of the same kind,
        // the view receives these in the next frame.
        for (int left = collectionChanges.Count; left > 0 && collectionChanges.Count > 0; left--)
        {
            Action notify = collectionChanges[0].Notify;
            collectionChanges.RemoveAt(0);
            Log.RunSafely(notify);
        }

        foreach ((object, Delegate) key in changes.Keys.ToArray())
        {
            if (changes.Remove(key, out Action? notify)) notify();
        }
    }

    private Action Follow(IReadOnlyModelItem target, Delegate receiver, Action callReceiver, bool cached)
    {
        Action notify = cached ? () => changes[(target, receiver)] = callReceiver : () => callReceiver();
        target.Bind(notify);
        OnUnbind(() => target.Unbind(notify));
        return notify;
    }

    private void FollowItems<T>(Action<Action<T>> bind, Action<Action<T>> unbind, Action<T> receiver, bool cached, IEnumerable<T> present)
    {
        Action<T> notify = cached ? item => collectionChanges.Add((null, () => receiver(item))) : item => receiver(item);
        bind(notify);
        OnUnbind(() => unbind(notify));
        foreach (T item in present.ToArray()) notify(item);
    }
}
