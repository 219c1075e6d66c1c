namespace Cinderlot.Engine;

/// <summary>Marks a plain class whose fields a layout fills, such as a button together with its label.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LayoutRecordAttribute : Attribute;

/// <summary>Marks a member that only code sets: no layout has to fill it, and a copy does not take it along.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SetByCodeAttribute : Attribute;

/// <summary>Lets a layout add this component by itself where a field asks for one on an object that has its partner.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AddedBesideAttribute(Type partner) : Attribute
{
    public Type Partner => partner;
}
