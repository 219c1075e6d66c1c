namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The data that a player shows to other players. It does not change after the host has read it.</summary>
public interface IPlayerPublicProfile : IReadOnlyDynamicDataModel
{
    long PlayerId { get; }

    int ProfileType { get; }

    IReadOnlyIndexCollection Index { get; }
}

/// <summary>A public profile together with the public part of its owner's record.</summary>
public interface IPlayerPublicProfileLinked : IPlayerPublicProfile
{
    IReadOnlyPlayer Player { get; }
}
