namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <summary>Translates the default names of cars.</summary>
public static class CarNames
{
    /// <summary>
    /// Returns the name of a car. The first two cars have English default names, which are translated until the player renames the cars.
    /// </summary>
    public static string Show(string name, ILocalization localization) => name switch
    {
        FreeCarNames.First => localization.GetText("expedition_garage_carname_first"),
        FreeCarNames.Second => localization.GetText("expedition_garage_carname_second"),
        _ => name,
    };
}
