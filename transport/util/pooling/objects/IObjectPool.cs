namespace Tarnel.Util.Pooling.Objects;

/// <summary>Keeps unused objects of any type for reuse.</summary>
public interface IObjectPool
{
    object Pop(Type type, Func<object> generator);
    T Pop<T>(Func<T> generator) where T : class;
    ObjectHolder<T> PopWithHolder<T>(Func<T> generator) where T : class;
    void Return(object value);
    void Clear();
}
