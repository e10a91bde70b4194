using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ruckus.Engine;

/// <summary>
/// A JSON document as a tree that never complains: what is missing reads as empty, 0, false or an empty list, at any
/// depth. Each value keeps the text it was written as, and members keep the order of the document.
/// </summary>
[CollectionBuilder(typeof(Json), nameof(Array))]
public sealed class Json : IEnumerable<Json>
{
    enum Kind : byte { Missing, Null, Number, Truth, Text, Array, Object }

    static readonly List<Json> noItems = [];
    static readonly OrderedDictionary<string, Json> noMembers = [];
    static readonly Json missing = new(Kind.Missing, "");

    /// <summary>Nobody changes a value, so one serves all documents.</summary>
    static readonly Json yes = new(Kind.Truth, "true"), no = new(Kind.Truth, "false");
    static readonly Json[] digits = [.. Enumerable.Range(0, 100).Select(number => Of(number))];

    static readonly JsonReaderOptions reading = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
    static readonly JsonWriterOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly JsonWriterOptions indented = compact with { Indented = true, NewLine = "\n" };

    readonly Kind kind;
    readonly List<Json> items;
    readonly OrderedDictionary<string, Json> members;
    byte[]? written;

    /// <summary>An object without members.</summary>
    public Json() : this(Kind.Object, "") { }

    Json(Kind kind, string text)
    {
        (this.kind, Text) = (kind, text);
        items = kind == Kind.Array ? [] : noItems;
        members = kind == Kind.Object ? [] : noMembers;
    }

    public static Json Array(params ReadOnlySpan<Json> items)
    {
        var array = new Json(Kind.Array, "");
        array.items.AddRange(items);
        return array;
    }

    /// <summary>Reads a document; an empty text gives a missing one. A broken one is a <see cref="FormatException"/> that says where.</summary>
    public static Json Parse(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return missing;
        var bytes = Encoding.UTF8.GetBytes(text.TrimStart('\uFEFF'));
        var reader = new Utf8JsonReader(bytes, reading);
        try
        {
            reader.Read();
            var root = Read(ref reader);
            reader.Read();
            return root;
        }
        catch (JsonException error)
        {
            throw Broken(bytes, error);
        }
        catch (InvalidOperationException error)
        {
            throw new FormatException($"Broken JSON before byte {reader.BytesConsumed}: {error.Message}", error);
        }
    }

    /// <summary>The value as it stands in the document, "null" for a null; empty for lists, objects and what is missing.</summary>
    public string Text { get; }

    /// <summary>0 for what is no whole number.</summary>
    public int Int => Long is >= int.MinValue and <= int.MaxValue and var number ? (int)number : 0;

    public long Long =>
        long.TryParse(Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole) ? whole
        : Double is > -1e18 and < 1e18 and var number && number == Math.Truncate(number) ? (long)number
        : 0;

    public float Float => (float)Double is var number && float.IsFinite(number) ? number : 0;

    public double Double =>
        double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : 0;

    /// <summary>Any text but "false" counts as true, the number 0 too.</summary>
    public bool Bool => kind != Kind.Null && Text != "" && !Text.Equals("false", StringComparison.OrdinalIgnoreCase);

    public bool IsMissing => kind == Kind.Missing;
    public bool IsNull => kind == Kind.Null;
    public bool IsNumber => kind == Kind.Number;
    public bool IsArray => kind == Kind.Array;
    public bool IsObject => kind == Kind.Object;

    /// <summary>Of a list or an object; 0 for all else.</summary>
    public int Count => items.Count + members.Count;

    public IReadOnlyList<string> Keys => members.Keys;

    public bool Has(string name) => members.ContainsKey(name);

    /// <summary>Setting a member to a missing value takes it away.</summary>
    public Json this[string name]
    {
        get => members.GetValueOrDefault(name, missing);
        set
        {
            Need(Kind.Object);
            if (value.IsMissing)
                members.Remove(name);
            else
                members[name] = value;
        }
    }

    /// <summary>The n-th element of a list, or the value of an object's n-th member.</summary>
    public Json this[int index]
    {
        get => index < 0 || index >= Count ? missing : kind == Kind.Array ? items[index] : members.GetAt(index).Value;
        set
        {
            if (kind == Kind.Array)
                items[index] = value;
            else
                members.SetAt(index, value);
        }
    }

    public void Add(Json item)
    {
        Need(Kind.Array);
        items.Add(item);
    }

    public bool Remove(string name) => members.Remove(name);

    /// <summary>The elements of a list, or the values of an object's members, in the order of the document.</summary>
    public IEnumerator<Json> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The value as JSON, texts with their quotes; empty for what is missing.</summary>
    public override string ToString() => Write(compact);

    /// <summary>Remembers how it is written, for a part that many documents share and nobody changes any more.</summary>
    public Json Kept()
    {
        written = Encoding.UTF8.GetBytes(ToString());
        return this;
    }

    /// <summary>The value as JSON in UTF-8; nothing for what is missing.</summary>
    public void WriteTo(IBufferWriter<byte> output)
    {
        if (IsMissing)
            return;
        using var writer = new Utf8JsonWriter(output, compact);
        Write(writer);
    }

    public string ToIndented() => Write(indented);

    public static implicit operator Json(string? text) => text is null ? new(Kind.Null, "null") : new(Kind.Text, text);
    public static implicit operator Json(bool truth) => truth ? yes : no;
    public static implicit operator Json(int number) => (long)number;
    public static implicit operator Json(long number) => number >= 0 && number < digits.Length ? digits[number] : Of(number);
    public static implicit operator Json(float number) => Finite(float.IsFinite(number), number.ToString(CultureInfo.InvariantCulture));
    public static implicit operator Json(double number) => Finite(double.IsFinite(number), number.ToString(CultureInfo.InvariantCulture));

    static Json Of(long number) => new(Kind.Number, number.ToString(CultureInfo.InvariantCulture));

    // JSON has no word for the outcome of 0 / 0.
    static Json Finite(bool isFinite, string text) => isFinite ? new Json(Kind.Number, text) : (string?)null;

    static Json Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartArray:
                var array = Array();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    array.items.Add(Read(ref reader));
                return array;
            case JsonTokenType.StartObject:
                var member = new Json();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var name = reader.GetString()!;
                    reader.Read();
                    member.members[name] = Read(ref reader);
                }
                return member;
            case JsonTokenType.String:
                return reader.GetString();
            case JsonTokenType.Null:
                return (string?)null;
            case JsonTokenType.Number:
                return new(Kind.Number, Encoding.UTF8.GetString(reader.ValueSpan));
            default:
                return reader.GetBoolean();
        }
    }

    string Write(JsonWriterOptions options)
    {
        if (IsMissing)
            return "";
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, options))
            Write(writer);
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    void Write(Utf8JsonWriter writer)
    {
        if (written != null)
        {
            writer.WriteRawValue(written, skipInputValidation: true);
            return;
        }
        switch (kind)
        {
            case Kind.Array:
                writer.WriteStartArray();
                foreach (var item in items)
                    item.Write(writer);
                writer.WriteEndArray();
                break;
            case Kind.Object:
                writer.WriteStartObject();
                foreach (var (name, value) in members)
                {
                    writer.WritePropertyName(name);
                    value.Write(writer);
                }
                writer.WriteEndObject();
                break;
            case Kind.Text:
                writer.WriteStringValue(Text);
                break;
            case Kind.Missing:
                writer.WriteNullValue();
                break;
            default:
                writer.WriteRawValue(Text, skipInputValidation: true);
                break;
        }
    }

    void Need(Kind wanted)
    {
        if (kind != wanted)
            throw new InvalidOperationException($"This is no {wanted} but a {kind}: {this}");
    }

    static FormatException Broken(byte[] bytes, JsonException error)
    {
        var line = (int)(error.LineNumber ?? 0);
        var start = 0;
        for (var i = 0; i < line; i++)
            start = System.Array.IndexOf(bytes, (byte)'\n', start) + 1;
        var column = Encoding.UTF8.GetCharCount(bytes, start, (int)(error.BytePositionInLine ?? 0));
        var reason = error.Message.Split(" LineNumber:")[0];
        return new FormatException($"Broken JSON in line {line + 1}, column {column + 1}: {reason}", error);
    }
}
