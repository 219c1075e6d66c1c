/*
 * Holds the profile type and index criteria of a count, which ProfileSearchCriteria extends with
 * sorting and paging.
 */
namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Defines which public profiles are counted.</summary>
public class ProfileCountSearchCriteria(int profileType)
{
    public int ProfileType { get; set; } = profileType;

    public IndexSearchCriteriaCollection IndexSearchCriteria { get; set; } = [];

    /// <summary>
    /// Shows only how many criteria are set, not their contents.
    /// </summary>
    public override string ToString() =>
        $"{nameof(ProfileCountSearchCriteria)}[profile_type={ProfileType}, index_criteria_count={IndexSearchCriteria.Count}]";
}
