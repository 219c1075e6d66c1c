namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The marks by which a designer sees in a path tree where the rules are kept.</summary>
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
