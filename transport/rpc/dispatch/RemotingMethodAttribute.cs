namespace Tarnel.Rpc;

/// <summary>Marks a method that the other side can call. Its key is the method name, unless a name or a number is given.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = false, Inherited = true)]
public sealed class RemotingMethodAttribute : Attribute
{
    public RemotingMethodAttribute() => MethodIdentityType = MethodIdentityTypeEnum.Default;

    public RemotingMethodAttribute(string name)
    {
        Name = name;
        MethodIdentityType = MethodIdentityTypeEnum.ByName;
    }

    public RemotingMethodAttribute(int index)
    {
        Index = index;
        MethodIdentityType = MethodIdentityTypeEnum.ByIndex;
    }

    public string? Name { get; }
    public int Index { get; }
    public MethodIdentityTypeEnum MethodIdentityType { get; }
}

/// <summary>Whether a remote method is identified by its name or by a number.</summary>
public enum MethodIdentityTypeEnum
{
    ByName = 0,
    ByIndex = 1,
    Default = 2,
}
