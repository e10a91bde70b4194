using System.Text;
using System.Text.Json;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A document under examination. It knows the line of each value, and collects what is wrong.</summary>
sealed class Examined
{
    readonly string file;
    readonly List<string> problems;
    readonly Dictionary<string, int> lines = [];

    public Examined(string file, string text, List<string> problems)
    {
        (this.file, this.problems) = (file, problems);
        Root = new(this, "", Json.Parse(text));
        FindLines(Encoding.UTF8.GetBytes(text));
    }

    public Node Root { get; }

    public void Fault(string path, string message) =>
        problems.Add($"{Documents.Folder}/{file}:{LineOf(path)}: {(path == "" ? "" : $"{path[1..].Replace('/', '.')}: ")}{message}");

    /// <summary>For what is missing, the line of what should hold it.</summary>
    public int LineOf(string path) => lines.TryGetValue(path, out var line) ? line : LineOf(path[..path.LastIndexOf('/')]);

    void FindLines(byte[] text)
    {
        var reader = new Utf8JsonReader(text, new JsonReaderOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        var open = new Stack<(string path, int count)>();
        var name = "";
        var (line, counted) = (1, 0);
        while (reader.Read())
        {
            for (; counted < reader.TokenStartIndex; counted++)
                if (text[counted] == '\n')
                    line++;
            switch (reader.TokenType)
            {
                case JsonTokenType.PropertyName:
                    name = reader.GetString()!;
                    continue;
                case JsonTokenType.EndArray or JsonTokenType.EndObject:
                    open.Pop();
                    continue;
            }
            var path = "";
            if (open.TryPop(out var parent))
            {
                path = $"{parent.path}/{(parent.count < 0 ? name : parent.count)}";
                open.Push((parent.path, parent.count < 0 ? -1 : parent.count + 1));
            }
            if (!lines.TryAdd(path, line))
                problems.Add($"{Documents.Folder}/{file}:{line}: {path.TrimStart('/').Replace('/', '.')}: stands here for the second time");
            if (reader.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray)
                open.Push((path, reader.TokenType == JsonTokenType.StartArray ? 0 : -1));
        }
    }
}

/// <summary>A value in an examined document. What is missing is a fault when something is asked of it, and hides what it should hold.</summary>
readonly record struct Node(Examined Document, string Path, Json Value)
{
    bool IsHidden { get; init; }

    public Node this[string name] => new(Document, $"{Path}/{name}", Value[name]) { IsHidden = Value.IsMissing };
    public Node this[int index] => new(Document, $"{Path}/{index}", Value[index]) { IsHidden = Value.IsMissing };

    public IEnumerable<Node> Items
    {
        get
        {
            for (var i = 0; i < Value.Count; i++)
                yield return Value.IsArray ? this[i] : this[Value.Keys[i]];
        }
    }

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];
    public int Line => Document.LineOf(Path);

    public void Fault(string message) => Document.Fault(Path, message);

    public bool Exists()
    {
        if (Value.IsMissing && !IsHidden)
            Fault("is missing");
        return !Value.IsMissing;
    }

    public void Number(bool positive = false)
    {
        if (!Exists())
            return;
        if (!double.TryParse(Value.Text, out var number))
            Fault($"is no number: {Value}");
        else if (positive && number <= 0)
            Fault($"must be above 0, not {Value}");
    }

    /// <summary>A fraction or a word would count as 0.</summary>
    public void Whole()
    {
        if (!Items.Any() && !(double.TryParse(Value.Text, out var number) && number % 1 == 0))
            Fault($"must be a whole number, not {Value}");
        foreach (var item in Items)
            item.Whole();
    }

    public void Among(double least, double most)
    {
        if (Exists() && !(Value.IsNumber && Value.Double >= least && Value.Double <= most))
            Fault($"must be {least} to {most}, not {Value}");
    }

    /// <summary>Exactly so many numbers.</summary>
    public void Numbers(int count, bool positive = false)
    {
        if (!Exists())
            return;
        if (!Value.IsArray || Value.Count != count)
            Fault($"needs {count} numbers, not {Value}");
        foreach (var item in Items)
            item.Number(positive);
    }

    /// <summary>A value at level 0 and its growth. What must be positive is so from level 1 on.</summary>
    public void Pair(bool positive = false)
    {
        Numbers(2);
        if (positive && !Value.IsMissing && Value[0].Float + Value[1].Float <= 0)
            Fault($"must be above 0 at level 1: {Value}");
    }

    public void One<T>() where T : struct, Enum
    {
        if (Exists() && !(Enum.TryParse<T>(Value.Text, ignoreCase: true, out var found) && Enum.IsDefined(found)))
            Fault($"\"{Value.Text}\" is no {typeof(T).Name}");
    }

    public void Word(params string[] known)
    {
        if (Exists() && !known.Contains(Value.Text))
            Fault($"\"{Value.Text}\" is none of {string.Join(", ", known)}");
    }

    public void Needs(IEnumerable<string> names)
    {
        foreach (var name in names)
            this[name].Exists();
    }

    public void HasOnly(ICollection<string> names)
    {
        foreach (var name in Value.Keys)
            if (!names.Contains(name))
                this[name].Fault("is a name that nobody asks for");
    }
}
