namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>
/// Contains bindings that can end before their view-model, such as those to the selected hero. After <see
/// cref="BaseBindable.Dispose"/>, new bindings can be added.
/// </summary>
public sealed class BindingGroup : BaseBindable
{
    public void Follow<T>(IReadOnlyModelItem<T> source, Action<T> receiver) => Bind(source, receiver);

    /// <summary>Calls the receiver immediately and after each change of a source.</summary>
    public void FollowAll(IEnumerable<IReadOnlyModelItem> sources, Action receiver)
    {
        foreach (IReadOnlyModelItem source in sources) BindWithoutArgument(source, receiver, invokeOnStart: false);
        receiver();
    }

    public T Keep<T>(T part) where T : IDisposable => Own(part);
}
