namespace Ruckus.Engine;

/// <summary>Replication: states stream from the server to everybody.</summary>
sealed partial class Room
{
    readonly List<StateSource> sources = [];
    readonly List<NetworkView> readers = [];
    readonly StateSink sink = new();
    readonly Packet state = new();
    int sourcesOf = -1, tick, writtenIn = -1;
    float due;

    void WriteStates()
    {
        if (Clock.Steps == writtenIn)
            return; // between two steps nothing moves
        writtenIn = Clock.Steps;
        due += (float)Network.Rate / Clock.Rate;
        if (due < 1)
            return;
        due = Math.Min(due - 1, 1);
        if (others.Count == 0)
            return;
        if (sourcesOf != NetworkView.Changes)
        {
            sourcesOf = NetworkView.Changes;
            sources.Clear();
            foreach (var view in NetworkView.All)
                if (view.Streams.Length > 0)
                    sources.Add(view.Source);
            sources.Sort((a, b) => a.Id.CompareTo(b.Id)); // neighbours cost less
        }
        tick++;
        foreach (var source in sources)
            source.Write(tick, state);
        foreach (var other in others)
            other.Feed!.Begin(tick);
    }

    void ReadStates()
    {
        if (!sink.HasNews)
            return;
        sink.HasNews = false;
        readers.Clear();
        readers.AddRange(NetworkView.All); // a state may make or end objects
        foreach (var view in readers)
            if (view != null && sink.Find(view.Id) is { } bytes)
                Read(view, bytes);
    }

    void Read(NetworkView view, byte[] bytes)
    {
        var at = 0;
        foreach (var part in view.Streams)
        {
            if (at >= bytes.Length || at + bytes[at] >= bytes.Length)
                return;
            var length = bytes[at];
            try
            {
                if (part != null && length > 0)
                    part.ReadState(state.Open(bytes, at + 1, length), sink.SentAt);
            }
            catch (Exception error)
            {
                Log.Failure($"{part.Object}, {part.GetType().Name}.{nameof(part.ReadState)}", error);
            }
            at += length + 1;
        }
    }
}
