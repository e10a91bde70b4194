using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>How the pixels of a triangle are coloured. Solid ink covers what is below, which spares half of the work on large faces.</summary>
enum Ink : byte { Solid, Plain, Letters, Picture }

/// <summary>
/// A corner of a triangle: place times depth and depth, colour, and what the ink needs besides. Plain ink: where it is from the middle
/// of a round corner, and between which distances it shows. Letters and pictures: the place in the texture, and where letters end
/// and how sharply, or how grey the picture is.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
record struct Vertex(Vector3 At, Vector2 In, Vector2 Extra, uint Colour);

/// <summary>
/// Collects triangles and draws them in a few calls. Shapes join an earlier call of their kind when nothing drawn since lies under them.
/// </summary>
sealed unsafe class Batches
{
    const int lookBack = 12, pageSize = 65536;

    sealed class Batch
    {
        public Ink Ink;
        public uint Texture;
        public int Page, Count;
        public ushort[] Indices = new ushort[1024];
        public readonly Vector256<ulong>[] Covered = new Vector256<ulong>[4];
    }

    sealed class Page
    {
        public uint Array, Vertices, Indices;
        public int IndexRoom;
    }

    readonly List<Batch> batches = [];
    readonly List<Page> pages = [];
    readonly uint[] programs = new uint[4];
    readonly int[] scales = new int[4];
    readonly Vector256<ulong>[] cells = new Vector256<ulong>[4];
    Vertex[] vertices = new Vertex[16384];
    ushort[] indices = new ushort[32768];
    int used, count;
    Vector2 size;

    public Batches()
    {
        foreach (var ink in Enum.GetValues<Ink>())
        {
            var shader = Raylib.LoadShaderFromMemory(Shaders.Vertex, Shaders.Fragment(ink));
            (programs[(int)ink], scales[(int)ink]) = (shader.Id, Raylib.GetShaderLocation(shader, "scale"));
        }
    }

    /// <summary>Draw calls and triangles of the last picture.</summary>
    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    public void Begin(Vector2 size)
    {
        this.size = size;
        used = 0;
        count = 0;
        Triangles = 0;
    }

    /// <summary>Makes room for vertices whose triangles follow with <see cref="Add"/>. Their indices count from the returned number.</summary>
    public Span<Vertex> Take(int number, out int first)
    {
        if (used % pageSize + number > pageSize)
            used = (used / pageSize + 1) * pageSize;
        if (used + number > vertices.Length)
            Array.Resize(ref vertices, Math.Max(used + number, vertices.Length * 2));
        first = used;
        used += number;
        return vertices.AsSpan(first, number);
    }

    /// <param name="min">The rectangle that the triangles lie in, in pixels.</param>
    public void Add(Ink ink, uint texture, int first, ReadOnlySpan<ushort> triangles, Vector2 min, Vector2 max)
    {
        Cover(min, max);
        var batch = Find(ink, texture, first / pageSize);
        if (batch.Count + triangles.Length > batch.Indices.Length)
            Array.Resize(ref batch.Indices, Math.Max(batch.Count + triangles.Length, batch.Indices.Length * 2));
        var offset = (ushort)(first % pageSize);
        var to = batch.Indices.AsSpan(batch.Count);
        for (var i = 0; i < triangles.Length; i++)
            to[i] = (ushort)(triangles[i] + offset);
        batch.Count += triangles.Length;
        for (var i = 0; i < 4; i++)
            batch.Covered[i] |= cells[i];
        Triangles += triangles.Length / 3;
    }

    Batch Find(Ink ink, uint texture, int page)
    {
        for (var i = count - 1; i >= Math.Max(0, count - lookBack); i--)
        {
            var earlier = batches[i];
            if (earlier.Ink == ink && earlier.Texture == texture && earlier.Page == page)
                return earlier;
            if (((earlier.Covered[0] & cells[0]) | (earlier.Covered[1] & cells[1]) | (earlier.Covered[2] & cells[2])
                | (earlier.Covered[3] & cells[3])) != Vector256<ulong>.Zero)
                break;
        }
        if (count == batches.Count)
            batches.Add(new());
        var batch = batches[count++];
        batch.Ink = ink;
        batch.Texture = texture;
        batch.Page = page;
        batch.Count = 0;
        Array.Clear(batch.Covered);
        return batch;
    }

    /// <summary>Notes which of 32 x 32 cells of the window a rectangle touches: 32 bits for each line of cells.</summary>
    void Cover(Vector2 min, Vector2 max)
    {
        Array.Clear(cells);
        var (from, to) = (min / size * 32, max / size * 32);
        int left = Math.Clamp((int)from.X, 0, 31), right = Math.Clamp((int)to.X, 0, 31),
            bottom = Math.Clamp((int)from.Y, 0, 31), top = Math.Clamp((int)to.Y, 0, 31);
        var line = (uint)((1ul << right + 1) - (1ul << left));
        var lines = MemoryMarshal.Cast<Vector256<ulong>, uint>(cells.AsSpan());
        for (var y = bottom; y <= top; y++)
            lines[y] = line;
    }

    public void Draw()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        for (var page = 0; page * pageSize < used; page++)
            Draw(page);
        Rlgl.EnableColorBlend();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Calls = count;
    }

    // Pages fill up one after the other, so drawing them in turn keeps the order.
    void Draw(int number)
    {
        var total = 0;
        for (var i = 0; i < count; i++)
            if (batches[i].Page == number)
            {
                if (total + batches[i].Count > indices.Length)
                    Array.Resize(ref indices, Math.Max(total + batches[i].Count, indices.Length * 2));
                batches[i].Indices.AsSpan(0, batches[i].Count).CopyTo(indices.AsSpan(total));
                total += batches[i].Count;
            }
        var page = Fill(number, total);
        Rlgl.EnableVertexArray(page.Array);
        var at = 0;
        Ink? ink = null;
        for (var i = 0; i < count; i++)
        {
            var batch = batches[i];
            if (batch.Page != number)
                continue;
            if (ink != batch.Ink)
            {
                ink = batch.Ink;
                if (ink == Ink.Solid)
                    Rlgl.DisableColorBlend();
                else
                    Rlgl.EnableColorBlend();
                Rlgl.EnableShader(programs[(int)batch.Ink]);
                var scale = new Vector2(2 / size.X, 2 / size.Y);
                Rlgl.SetUniform(scales[(int)batch.Ink], &scale, (int)ShaderUniformDataType.Vec2, 1);
            }
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(batch.Texture);
            Rlgl.DrawVertexArrayElements(at, batch.Count, null);
            at += batch.Count;
        }
        Rlgl.DisableTexture();
    }

    Page Fill(int number, int indexCount)
    {
        if (number == pages.Count)
            pages.Add(new());
        var page = pages[number];
        if (page.Array == 0)
        {
            page.Array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(page.Array);
            page.Vertices = Rlgl.LoadVertexBuffer(null, pageSize * sizeof(Vertex), true);
            Attribute(0, 3, 0x1406, false, 0);
            Attribute(1, 2, 0x1406, false, 12);
            Attribute(2, 2, 0x1406, false, 20);
            Attribute(3, 4, 0x1401, true, 28);
        }
        Rlgl.EnableVertexArray(page.Array);
        var from = number * pageSize;
        fixed (Vertex* data = &vertices[from])
            Rlgl.UpdateVertexBuffer(page.Vertices, data, Math.Min(pageSize, used - from) * sizeof(Vertex), 0);
        if (indexCount > page.IndexRoom)
        {
            if (page.Indices != 0)
                Rlgl.UnloadVertexBuffer(page.Indices);
            page.IndexRoom = Math.Max(indexCount, 32768) * 2;
            page.Indices = Rlgl.LoadVertexBufferElement(null, page.IndexRoom * sizeof(ushort), true);
        }
        fixed (ushort* data = indices)
            Rlgl.UpdateVertexBufferElements(page.Indices, data, indexCount * sizeof(ushort), 0);
        return page;

        static void Attribute(uint index, int parts, int kind, bool isShare, int offset)
        {
            Rlgl.SetVertexAttribute(index, parts, kind, isShare, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }
}
