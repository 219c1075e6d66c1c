using System.Reflection;
using System.Text;
using Google.Protobuf;
using Tarnel.Networking.IO;
using Tarnel.Networking.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Rpc.Serialization;

/// <summary>Whether a value is encoded as a primitive or as a Protobuf message.</summary>
public enum PayloadType : byte
{
    TypeCode = 0,
    Protobuf = 1,
}

/// <summary>
/// Reads and writes single values: null, primitives and registered messages. Register all types before several threads use it.
/// </summary>
public class RpcSerializer
{
    private const int NullLength = -1;
    private const byte ByIdBit = 0x80;

    private readonly Dictionary<string, MessageInfo> messageMap = [];
    private readonly Dictionary<uint, MessageInfo> messageMapId = [];
    private readonly Dictionary<Type, MessageInfo> messageMapReverse = [];

    public RpcSerializer()
    {
    }

    /// <summary>
    /// Creates a serializer. The memory manager is ignored, because values are written and read directly in the message.
    /// </summary>
    public RpcSerializer(IMemoryManager memoryManager) => ArgumentNullException.ThrowIfNull(memoryManager);

    public RpcSerializer(IMemoryManager memoryManager, Encoding encoding) : this(memoryManager) =>
        Encoding = encoding ?? throw new ArgumentNullException(nameof(encoding));

    /// <summary>The encoding for writing texts. They are always read as UTF-8.</summary>
    public Encoding Encoding { get; } = Encoding.UTF8;

    /// <summary>Whether the type is a primitive. Enumerations count as primitives, because they are sent as integers.</summary>
    public static bool IsPrimitive(Type type) => Type.GetTypeCode(type) > TypeCode.DBNull;

    /// <summary>
    /// Registers a type of message. Returns false if the type, its name or its id is already registered. The first registration is kept.
    /// </summary>
    public bool RegisterType(Type type)
    {
        if (messageMapReverse.ContainsKey(type)) return false;

        MessageInfo info = MessageInfo.Of(type);
        if (messageMap.ContainsKey(info.MessageType)) return false;
        if (info.Id is { } id && !messageMapId.TryAdd(id, info)) return false;

        messageMap.Add(info.MessageType, info);
        messageMapReverse.Add(type, info);
        OnTypeRegistered(type, info);
        return true;
    }

    public void RegisterTypesFromAssembly(params Assembly[] assemblies)
    {
        ArgumentNullException.ThrowIfNull(assemblies);
        foreach (Type type in assemblies.SelectMany(assembly => assembly.GetTypes()))
            if (!type.IsAbstract && type.IsAssignableTo(typeof(IMessage))) RegisterType(type);
    }

    /// <summary>Registers all messages of the program's main assembly.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void RegisterTypesFromCurrentAssembly() =>
        RegisterTypesFromAssembly(Assembly.GetEntryAssembly() ?? throw new NullReferenceException("Couldn't get current assembly"));

    public void WriteBinary(IRawMessage message, object? value)
    {
        ArgumentNullException.ThrowIfNull(message);
        switch (value)
        {
            case null:
                message.WriteVarInt(NullLength);
                break;
            case IMessage protobuf:
                WriteMessage(message, protobuf);
                break;
            case ITarnelMessage:
                throw new NotImplementedException($"{value.GetType().Name} cannot be sent as a value");
            case IConvertible primitive when IsPrimitive(value.GetType()):
                PrimitiveCodec.Write(message, primitive, Encoding);
                break;
            default:
                throw new ArgumentException($"value should be IMessage, ItarnelMessage or primitive type, but got {value.GetType().Name}");
        }
    }

    public object? ParseBinary(IRawMessage message) => ParseBinary(message, null, skipsMessages: false);

    /// <param name="message">The message that contains the value at its current position.</param>
    /// <param name="guard">Checks messages before they are parsed.</param>
    /// <param name="skipsMessages">If true, messages are skipped, and their value is null.</param>
    internal object? ParseBinary(IRawMessage message, MessageGuard? guard, bool skipsMessages)
    {
        ArgumentNullException.ThrowIfNull(message);
        int length = message.ReadVarInt32();
        if (length < 0) return null;

        byte kind = message.ReadByte();
        return (PayloadType)(kind & ~ByIdBit) switch
        {
            PayloadType.TypeCode => PrimitiveCodec.Read(message, length),
            PayloadType.Protobuf when skipsMessages => SkipMessage(message, length, byId: (kind & ByIdBit) != 0),
            PayloadType.Protobuf => ReadMessage(message, length, byId: (kind & ByIdBit) != 0, guard),
            var other => throw new InvalidOperationException($"Unsupported payload type {other}"),
        };
    }

    protected virtual void OnTypeRegistered(Type type, MessageInfo messageInfo)
    {
    }

    private void WriteMessage(IRawMessage message, IMessage value)
    {
        if (!messageMapReverse.TryGetValue(value.GetType(), out MessageInfo info))
        {
            throw new ArgumentException(
                $"IMessage with clr type {value.GetType().FullName} not found in registry. Please register the type.");
        }

        int size = value.CalculateSize();
        message.WriteVarInt(size);
        if (info.Id is { } id)
        {
            message.Write((byte)((byte)PayloadType.Protobuf | ByIdBit));
            message.WriteVarInt(id);
        }
        else
        {
            message.Write((byte)PayloadType.Protobuf);
            message.Write(info.MessageType);
        }
        value.WriteTo(message.Reserve(size));
    }

    private static object? SkipMessage(IRawMessage message, int length, bool byId)
    {
        if (byId) message.ReadVarUInt32();
        else message.ReadString();
        message.Take(length);
        return null;
    }

    private IMessage ReadMessage(IRawMessage message, int length, bool byId, MessageGuard? guard)
    {
        MessageInfo info = byId ? Find(message.ReadVarUInt32()) : Find(message.ReadString());
        LimitedReadStream.CheckLength(message.Length - message.Position, length);
        ReadOnlySpan<byte> bytes = message.Take(length);
        guard?.Check(info.Descriptor, bytes);
        return info.Parser.ParseFrom(bytes);
    }

    private MessageInfo Find(uint id) => messageMapId.TryGetValue(id, out MessageInfo info)
        ? info
        : throw new InvalidOperationException($"Message with ID {id} not found in the registry");

    private MessageInfo Find(string name) => messageMap.TryGetValue(name, out MessageInfo info)
        ? info
        : throw new InvalidOperationException($"Message type {name} not found in the registry");
}
