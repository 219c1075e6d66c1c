namespace Tarnel.Util.Pooling.Objects;

/// <summary>An object that is notified when it leaves or enters a pool.</summary>
public interface IPoolObject
{
    void OnTookFromPool();
    void OnReturnToPool();
}
