namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>A snapshot of the data that a player shows to other players. Later changes of the stored profile do not affect it.</summary>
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
