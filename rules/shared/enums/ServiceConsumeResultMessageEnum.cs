namespace Brassfold.Cinderlot.Model;

/// <summary>A paid service that the player has used.</summary>
public enum ServiceConsumeResultMessageEnum
{
    ManorSpeedup = 0,
}
