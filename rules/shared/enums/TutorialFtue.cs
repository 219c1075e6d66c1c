namespace Brassfold.Cinderlot.Model;

/// <summary>The variant of the first tutorials that a new player gets in an A/B test.</summary>
public enum TutorialFtue
{
    old_ftue = 0,
    old_ftue_without_shading = 1,
    new_ftue_with_shading = 2,
    new_ftue_without_shading = 3,
}
