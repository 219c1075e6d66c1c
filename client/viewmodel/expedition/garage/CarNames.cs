namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <summary>What a car is called on the screen.</summary>
public static class CarNames
{
    /// <summary>The record knows the two cars that nobody has named yet in English only.</summary>
    public static string Show(string name, ILocalization localization) => name switch
    {
        FreeCarNames.First => localization.GetText("expedition_garage_carname_first"),
        FreeCarNames.Second => localization.GetText("expedition_garage_carname_second"),
        _ => name,
    };
}
