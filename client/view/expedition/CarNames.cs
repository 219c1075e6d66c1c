namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>What a car is called on the screen.</summary>
internal static class CarNames
{
    // The record knows the car that nobody has named yet in English only.
    private const string Unnamed = "1st car";

    public static string Show(string name, ILocalization localization) =>
        name == Unnamed ? localization.GetText("expedition_garage_carname_first") : name;
}
