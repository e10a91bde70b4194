using Raylib_cs;

namespace Ruckus.Window;

/// <summary>Where a part of a corner lies among its bytes: how many numbers of which kind. Bytes come as shares of 1.</summary>
readonly record struct CornerPart(int Numbers, int Kind, int Offset);

/// <summary>Small flat things with four corners each, collected anew for every picture and drawn in one call.</summary>
sealed unsafe class Quads<T> where T : unmanaged
{
    const int most = 16000;

    readonly uint array, buffer;
    T[] corners = new T[256];
    int room;

    public Quads(params CornerPart[] parts)
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, most * 4 * sizeof(T), true);
        for (var i = 0; i < parts.Length; i++)
        {
            Rlgl.SetVertexAttribute((uint)i, parts[i].Numbers, parts[i].Kind, parts[i].Kind != Gl.Float, sizeof(T), parts[i].Offset);
            Rlgl.EnableVertexAttribute((uint)i);
        }
        var order = new ushort[most * 6];
        for (var i = 0; i < most; i++)
            for (var k = 0; k < 6; k++)
                order[i * 6 + k] = (ushort)(i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2));
        fixed (ushort* data = order)
            Rlgl.LoadVertexBufferElement(data, order.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        room = corners.Length / 4;
    }

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    /// <summary>The corners of one more, in turn around it; those of a full house are lost.</summary>
    public Span<T> Add()
    {
        if (Count == room && room < most)
        {
            room = Math.Min(room * 2, most);
            Array.Resize(ref corners, room * 4);
        }
        if (Count < room)
            Count++;
        return corners.AsSpan(Count * 4 - 4, 4);
    }

    public void Draw()
    {
        if (Count == 0)
            return;
        Rlgl.EnableVertexArray(array);
        fixed (T* data = corners)
            Rlgl.UpdateVertexBuffer(buffer, data, Count * 4 * sizeof(T), 0);
        Rlgl.DrawVertexArrayElements(0, Count * 6, null);
    }
}
