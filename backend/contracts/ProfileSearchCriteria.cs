using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Defines which public profiles are returned, in which order and on which page.</summary>
public class ProfileSearchCriteria(int profileType) : ProfileCountSearchCriteria(profileType)
{
    public ProfileOrdering Ordering { get; set; }

    public OrderingType OrderingType { get; set; }

    /// <summary>
    /// The searchable number by which the results are sorted. Used only if <see cref="Ordering"/> is <see cref="ProfileOrdering.Index"/>.
    /// </summary>
    public IOrderingIndex? OrderingIndex { get; set; }

    public int Take
    {
        get;
        set => field = value >= 1 ? value : throw new ArgumentOutOfRangeException(nameof(Take), "Take should be >= 1");
    } = 100;

    public int Skip
    {
        get;
        set => field = value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(Skip), "Skip should be >= 0");
    }

    public override string ToString() =>
        $"{nameof(ProfileSearchCriteria)}[profile_type={ProfileType}, index_criteria_count={IndexSearchCriteria.Count}, " +
        $"take={Take}, skip={Skip}, ordering={Ordering}, ordering_type={OrderingType}]";
}
