namespace Brassfold.Cinderlot.Model;

/// <summary>
/// The variants of an A/B test: whether the tutorial overlay is shaded, and whether the long tutorial about recruits ends with leaving the
/// tavern.
/// </summary>
public enum TutorialFtue
{
    old_ftue = 0,
    old_ftue_without_shading = 1,
    new_ftue_with_shading = 2,
    new_ftue_without_shading = 3,
}
