namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <summary>Translates the names of cars.</summary>
public static class CarNames
{
    /// <summary>The saved names of the first two cars are English until the player renames them.</summary>
    public static string Show(string name, ILocalization localization) => name switch
    {
        FreeCarNames.First => localization.GetText("expedition_garage_carname_first"),
        FreeCarNames.Second => localization.GetText("expedition_garage_carname_second"),
        _ => name,
    };
}
