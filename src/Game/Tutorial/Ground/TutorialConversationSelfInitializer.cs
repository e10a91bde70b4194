using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody who has a word to say as soon as he is there, letter by letter, whatever lesson is given.</summary>
public sealed class TutorialConversationSelfInitializer : Component
{
    // ---- set by the scene
    /// <summary>Where the balloon belongs.</summary>
    public Element _grid = null!;
    public List<string> messages = [];

    protected override void Started()
    {
        if (messages.Count > 0)
            _grid.Put(new UITutorialConversationBox()).SetConversationBox(Transform, messages[0], typesIt: true);
    }
}
