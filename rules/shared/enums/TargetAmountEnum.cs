namespace Brassfold.Cinderlot.Model;

/// <summary>Whether a skill effect targets one creature or a whole side.</summary>
public enum TargetAmountEnum
{
    All = 0,
    One = 1,
}
