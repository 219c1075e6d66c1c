namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Checks the balance numbers with which the rules could not work.</summary>
public sealed class GlobalVariablesValidator : IValidatable
{
    public bool HasError => ErrorText != "";

    public string ErrorText { get; private set; } = "";

    public void Validate(IStuff stuff)
    {
        if (stuff.GlobalVariables.BattleAnalyzer.TurnsLimit < 1) ErrorText += "BaseState TurnsLimit must be greater than 0\n ";

        // Else whoever skips his turn has the next one too, for ever.
        if (stuff.GlobalVariables.Combat.SkipApCost <= 0) ErrorText += "BaseState SkipApCost must be greater than 0\n ";
    }
}
