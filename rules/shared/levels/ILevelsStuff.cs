namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A table row with the points needed to get from the previous level to this one.</summary>
public interface ILevelsStuff
{
    int Level { get; }

    int PointsRequire { get; }
}
