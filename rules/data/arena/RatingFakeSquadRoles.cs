namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The roles of the heroes in a generated arena squad.</summary>
[NeedsRows]
public sealed class RatingFakeSquadRoles : BaseItem
{
    [Unique]
    public string SquadKey { get; init; } = "";

    [DataList("Role")]
    public IReadOnlyList<CharacterRoleEnum> Roles { get; init; } = [];
}
