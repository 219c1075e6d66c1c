namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Provides the coloured marks that show in a path tree which steps satisfy or violate the rules.</summary>
public static class StatusTags
{
    public static IEnumerable<string> All { get; } = [.. Enum.GetValues<Status>().Select(Tag).Where(tag => tag != "")];

    internal static string Tag(this Status status) => status switch
    {
        Status.Undefined => "",
        Status.Valid => "<color=green>[!]</color>",
        Status.Invalid => "<color=red>[?]</color>",
        Status.Insignificant => "<color=white>[*]</color>",
    };
}
