namespace Tarnel.Util.Pooling.Objects;

/// <summary>An object that is told when it leaves and enters a pool.</summary>
public interface IPoolObject
{
    void OnTookFromPool();
    void OnReturnToPool();
}
