using System.Runtime.CompilerServices;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Records;

/// <summary>
/// Builds the SQL statement of a profile search. Columns and operators come from fixed lists, so that search criteria cannot inject SQL.
/// </summary>
internal sealed class ProfileQuery
{
    private static readonly string[] Columns = ["i0", "i1", "i2", "i3", "i4", "i5", "i6", "i7"];

    private readonly List<object?> values = [];

    public static FormattableString Count(ProfileCountSearchCriteria criteria)
    {
        var query = new ProfileQuery();
        return query.Finish($"SELECT count(*) FROM public_profile WHERE {query.Conditions(criteria)}");
    }

    public static FormattableString Search(ProfileSearchCriteria criteria)
    {
        var query = new ProfileQuery();
        string direction = criteria.OrderingType == OrderingType.Descending ? "DESC" : "ASC";

        // Profiles with equal sort keys are ordered by player ID, so that pages neither repeat nor skip a profile.
        return query.Finish($"""
            SELECT public_profile.*, nickname, created, last_update, data_version
            FROM public_profile JOIN player USING (player_id)
            WHERE {query.Conditions(criteria)}
            ORDER BY {query.SortKey(criteria)} {direction} NULLS LAST, player_id
            LIMIT {query.Value(criteria.Take)} OFFSET {query.Value(criteria.Skip)}
            """);
    }

    // Returns the column of the searchable number at this position. If there is none, returns NULL, which matches no comparison.
    private static string Column(int index) => Columns.ElementAtOrDefault(index) ?? "NULL";

    private static string Comparison(DataSearchOperator comparison) => comparison switch
    {
        DataSearchOperator.Equals => "=",
        DataSearchOperator.NotEquals => "<>",
        DataSearchOperator.Less => "<",
        DataSearchOperator.LessOrEquals => "<=",
        DataSearchOperator.Greater => ">",
        DataSearchOperator.GreaterOrEquals => ">=",
        _ => throw new NotSupportedException($"Unknown search operator {comparison}"),
    };

    private string Conditions(ProfileCountSearchCriteria criteria) =>
        string.Join(" AND ", [$"type = {Value(criteria.ProfileType)}", .. criteria.IndexSearchCriteria.Select(Condition)]);

    private string Condition(IIndexSearchCriteria criterion) => criterion is IndexSearchCriteriaInt test
        ? $"{Column(test.Index)} {Comparison(test.Operator)} {Value(test.Value)}"
        : throw new NotSupportedException($"Unknown search criterion {criterion.GetType().Name}");

    private string SortKey(ProfileSearchCriteria criteria) => (criteria.Ordering, criteria.OrderingIndex) switch
    {
        (ProfileOrdering.None or ProfileOrdering.PlayerId, _) => "player_id",
        (ProfileOrdering.PlayerLastUpdate, _) => "last_update",
        (ProfileOrdering.PlayerCreationDate, _) => "created",
        (ProfileOrdering.PlayerNickname, _) => "nickname",
        (ProfileOrdering.Index, OrderingIndexInt { CloseTo: { } closeTo } by) => $"abs({Column(by.Index)} - {Value(closeTo)})",
        (ProfileOrdering.Index, { } by) => Column(by.Index),
        _ => throw new NotSupportedException($"Cannot order profiles as in {criteria}"),
    };

    private string Value(int value)
    {
        values.Add(value);
        return $"{{{values.Count - 1}}}";
    }

    private FormattableString Finish(string text) => FormattableStringFactory.Create(text, [.. values]);
}
