namespace Brassfold.Cinderlot.Model;

/// <summary>A paid service that is used immediately after the purchase. The only one speeds up the manor.</summary>
public enum ServiceConsumeResultMessageEnum
{
    ManorSpeedup = 0,
}
