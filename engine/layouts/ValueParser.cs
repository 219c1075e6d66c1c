using System.Collections;
using System.Globalization;
using System.Numerics;
using Cinderlot.Engine.Animation;
using Cinderlot.Engine.Text;

namespace Cinderlot.Engine.Layouts;

/// <summary>Converts the text of an attribute in a layout or art catalogue to the type of the member that the attribute sets.</summary>
/// <param name="findOther">Finds values that are referred to by name, such as images, objects and templates.</param>
internal sealed class ValueParser(StyleSheet styles, Func<Type, string, object> findOther)
{
    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Splits a list at its semicolons.</summary>
    public static string[] Items(string text) => text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value
            : throw new FormatException($"\"{text}\" is not a number");

    public static bool Flag(string text) =>
        bool.TryParse(text, out bool value) ? value : throw new FormatException("must be true or false");

    /// <summary>Reads a fixed count of numbers. If the text contains only one number, it is used for all.</summary>
    public static float[] Numbers(string text, int count)
    {
        float[] numbers = Array.ConvertAll(Words(text), Number);
        if (numbers.Length == 1) return [.. Enumerable.Repeat(numbers[0], count)];
        return numbers.Length == count ? numbers : throw new FormatException($"needs 1 or {count} numbers");
    }

    /// <summary>Reads one value for all sides, "horizontal vertical", or "left top right bottom".</summary>
    public static Padding Sides(string text)
    {
        float[] n = Numbers(Words(text).Length == 2 ? $"{text} {text}" : text, 4);
        return new(n[0], n[1], n[2], n[3]);
    }

    public static T Choice<T>(string text) where T : Enum => (T)Choice(typeof(T), text);

    /// <summary>Reads keys of an animation, curve or gradient, such as "0: 1; 0.5: 2". Each consists of a time and a value.</summary>
    public static (float Time, T Value)[] Keys<T>(string text, Func<string, T> parse)
    {
        (float Time, T)[] keys = Array.ConvertAll(Items(text), key =>
            key.Split(':', 2, StringSplitOptions.TrimEntries) is [var time, var value]
                ? (Number(time), parse(value))
                : throw new FormatException($"\"{key}\" is not \"time: value\""));
        bool ordered = keys.Length > 0 && keys.Zip(keys.Skip(1)).All(pair => pair.First.Time < pair.Second.Time);
        return ordered ? keys : throw new FormatException("needs keys with increasing times");
    }

    public object? Parse(Type type, string text)
    {
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (text == "none" && (!type.IsValueType || Nullable.GetUnderlyingType(type) is not null)) return null;
        type = Nullable.GetUnderlyingType(type) ?? type;

        if (type.IsEnum) return Choice(type, text);
        if (type == typeof(bool)) return Flag(text);
        if (type == typeof(float)) return Number(text);
        if (type.IsPrimitive || type == typeof(decimal)) return Primitive(type, text);
        if (type == typeof(Color)) return styles.Color(text);
        if (type == typeof(Color32)) return (Color32)styles.Color(text);
        if (type == typeof(FontFace)) return styles.Font(text);
        if (type == typeof(Vector2)) return new Vector2(Numbers(text, 2));
        if (type == typeof(Vector3)) return new Vector3(Numbers(Words(text).Length == 2 ? $"{text} 0" : text, 3));
        if (type == typeof(Vector4)) return new Vector4(Numbers(text, 4));
        if (type == typeof(Padding)) return Sides(text);
        if (type == typeof(FloatRange)) return new FloatRange(Numbers(text, 2)[0], Numbers(text, 2)[1]);
        if (type == typeof(Gradient)) return new Gradient(Keys(text, styles.Color).Select(key => new ColorKey(key.Time, key.Value)));
        if (type == typeof(Curve)) return ParseCurve(text);
        return type.IsAssignableTo(typeof(IEnumerable)) ? ParseList(type, text) : findOther(type, text);
    }

    /// <summary>Reads an enum value by its name. Numbers are not accepted. For flags, several names are allowed.</summary>
    private static object Choice(Type type, string text)
    {
        string[] names = Enum.GetNames(type);
        string[] words = Words(text);
        bool countFits = words.Length == 1 || (words.Length > 1 && type.IsDefined(typeof(FlagsAttribute), inherit: false));
        return countFits && words.All(word => names.Contains(word, StringComparer.OrdinalIgnoreCase))
            ? Enum.Parse(type, string.Join(',', words), ignoreCase: true)
            : throw new FormatException($"must be one of {string.Join(", ", names)}");
    }

    private static object Primitive(Type type, string text)
    {
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception wrong) when (wrong is FormatException or OverflowException)
        {
            throw new FormatException($"is not a valid {type.Name}");
        }
    }

    /// <summary>
    /// Reads a curve. Each key is "value", "value in out" or "value in out inWeight outWeight". Without tangents, the lines are straight.
    /// </summary>
    private static Curve ParseCurve(string text)
    {
        (float Time, float[] Numbers)[] keys = Keys(text, key => Array.ConvertAll(Words(key), Number));
        if (keys.Any(key => key.Numbers.Length is not (1 or 3 or 5))) throw new FormatException("curve keys need 1, 3 or 5 numbers");

        return new Curve(keys.Select((key, i) => key.Numbers switch
        {
            [var value] => new CurveKey(key.Time, value, Slope(i - 1), Slope(i)),
            [var value, var into, var outOf] => new CurveKey(key.Time, value, into, outOf),
            var n => new CurveKey(key.Time, n[0], n[1], n[2], n[3], n[4]),
        }));

        float Slope(int i) =>
            i < 0 || i + 1 >= keys.Length ? 0 : (keys[i + 1].Numbers[0] - keys[i].Numbers[0]) / (keys[i + 1].Time - keys[i].Time);
    }

    private object ParseList(Type type, string text)
    {
        Type item = type.GetElementType() ?? type.GenericTypeArguments.FirstOrDefault()
            ?? throw new FormatException("cannot be set from a file");
        string[] parts = Items(text);
        var values = Array.CreateInstance(item, parts.Length);
        for (int i = 0; i < parts.Length; i++) values.SetValue(Parse(item, parts[i]), i);
        return type.IsInstanceOfType(values) ? values : Activator.CreateInstance(type, values)!;
    }
}
