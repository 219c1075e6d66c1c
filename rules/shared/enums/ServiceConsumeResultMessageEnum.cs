namespace Brassfold.Cinderlot.Model;

/// <summary>The paid service that was used up.</summary>
public enum ServiceConsumeResultMessageEnum
{
    ManorSpeedup = 0,
}
