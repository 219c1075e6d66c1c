namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the roles of the heroes in generated arena squads. A generated squad cannot have more heroes than a real one.</summary>
public sealed class RatingFakeSquadRolesReceiver() : FileReceiver<RatingFakeSquadRoles>("RatingFakeSquadRoles.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RatingFakeSquadRoles row in Items.Where(row => row.Roles.Count > Squads.Size))
        {
            AddBuildError(
                row.At(nameof(row.Roles)), $"Squad {row.SquadKey} has {row.Roles.Count} roles, but only {Squads.Size} can fight. ");
        }
    }
}
