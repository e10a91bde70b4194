using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The textures of pictures, made when a picture is first seen and dropped when it is released.</summary>
public sealed class Textures
{
    static readonly Dictionary<Type, Func<Picture, uint>> special = [];

    readonly Dictionary<Picture, uint> known = [];
    readonly List<Picture> gone = [];
    int asked;

    /// <summary>Says how pictures of a special kind get their texture; asked each time one is drawn, 0 while there is none.</summary>
    public static void Register<T>(Func<T, uint> texture) where T : Picture => special[typeof(T)] = picture => texture((T)picture);

    internal uint Of(Picture picture)
    {
        if (special.TryGetValue(picture.GetType(), out var texture))
            return texture(picture);
        if (++asked % 4096 == 0)
            Sweep();
        return known.TryGetValue(picture, out var id) ? id : known[picture] = Load(picture);
    }

    /// <summary>Reads a PNG or JPEG file; null when it is neither.</summary>
    internal static unsafe Picture? Read(byte[] file)
    {
        var image = Raylib.LoadImageFromMemory(file is [0xFF, 0xD8, ..] ? ".jpg" : ".png", file);
        if (image.Data is null)
            return null;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        var pixels = new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4).ToArray();
        Raylib.UnloadImage(image);
        return new(image.Width, image.Height, pixels);
    }

    static unsafe uint Load(Picture picture)
    {
        if (picture.Pixels is not { } pixels)
            return 0;
        uint id;
        fixed (byte* data = pixels)
            id = Rlgl.LoadTexture(data, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        var texture = new Texture2D { Id = id, Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        if (!picture.IsSharp)
            Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, picture.IsSharp ? TextureFilter.Point : TextureFilter.Trilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Repeat);
        return id;
    }

    void Sweep()
    {
        foreach (var picture in known.Keys)
            if (picture.IsDestroyed)
                gone.Add(picture);
        foreach (var picture in gone)
        {
            Rlgl.UnloadTexture(known[picture]);
            known.Remove(picture);
        }
        gone.Clear();
    }
}
