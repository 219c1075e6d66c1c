namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A table row that says how many points it takes to reach a level from the one below.</summary>
public interface ILevelsStuff
{
    int Level { get; }

    int PointsRequire { get; }
}
