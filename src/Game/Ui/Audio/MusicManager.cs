using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The switch of the music that plays on its object.</summary>
public sealed class MusicManager : Component
{
    public AudioSource? musicManager;
    public bool muted;

    /// <summary>The player is writing in the chat.</summary>
    public bool overChat;

    protected override void Created()
    {
        base.Created();
        musicManager = Get<AudioSource>();
        muted = GameVars.muteMusic;
        Mute();
    }

    /// <summary>The whole band: a scene has several parts that play together.</summary>
    public static void Mute(bool muted)
    {
        foreach (var part in World.FindAll<MusicManager>(alsoInactive: true))
        {
            part.muted = muted;
            part.Mute();
        }
    }

    /// <summary>Makes <see cref="muted"/> heard.</summary>
    public void Mute()
    {
        if (musicManager != null)
            musicManager.IsMuted = muted;
    }
}
