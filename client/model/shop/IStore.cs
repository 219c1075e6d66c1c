namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>Takes real money.</summary>
public interface IStore
{
    /// <summary>Until one is, nothing is advertised that only it could sell.</summary>
    bool IsConnected { get; }
}

public sealed class NoStore : IStore
{
    public bool IsConnected => false;
}
