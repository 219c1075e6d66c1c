namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A table row for one level, with the points needed to reach it from the previous level.</summary>
public interface ILevelsStuff
{
    int Level { get; }

    int PointsRequire { get; }
}
