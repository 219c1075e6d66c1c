namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>Bindings that end sooner than their view-model, such as those to the hero on screen. Disposed, it can be refilled.</summary>
public sealed class BindingGroup : BaseBindable
{
    public void Follow<T>(IReadOnlyModelItem<T> source, Action<T> receiver) => Bind(source, receiver);

    /// <summary>Calls the receiver once now, and again whenever any of the sources changes.</summary>
    public void FollowAll(IEnumerable<IReadOnlyModelItem> sources, Action receiver)
    {
        foreach (IReadOnlyModelItem source in sources) BindWithoutArgument(source, receiver, invokeOnStart: false);
        receiver();
    }

    public T Keep<T>(T part) where T : IDisposable => Own(part);
}
