using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A minion boasts, and then there is a piano.</summary>
public sealed class TutorialMayorKillMinion : StoryTask
{
    const float stands = 2, falls = 0.9f, lies = 2, afterwards = 1;

    HeroInfo? minion;
    bool isReading;

    // ---- set by the scene
    public Template minionForTutorial = null!;
    public SceneObject piano = null!;

    protected override IEnumerator<Wait> Film()
    {
        minion = TrainingMinion.Make(this, minionForTutorial, Transform.Position, damage: 0, health: 50, _ => { });
        yield return Run(Show(minion.Transform, stands));
        var isOver = false;
        _conversationBox.SetConversationBox(minion.infoPosition!, ["MinionSpeach1"], () => isOver = true);
        yield return Wait.Until(() => isOver);
        isReading = true;
        ShowUI?.Invoke(this);
        yield return Wait.Until(() => !isReading);
        piano.SetActive(true);
        yield return Wait.Seconds(falls);
        Land();
        yield return Wait.Seconds(lies);
        piano.SetActive(false);
        yield return Wait.Seconds(afterwards);
    }

    /// <summary>The mayor has been heard, and the film goes on.</summary>
    public override void ConstructElementOnUIClosed()
    {
        if (isReading)
            isReading = false;
        else
            base.ConstructElementOnUIClosed();
    }

    void Land()
    {
        VisualEffectController.ShakeView();
        SoundManager.PlayOneOf("building_falls", Transform.Position);
        minion.OrNull()?.Object.Destroy();
        minion = null;
    }

    protected override void Begin()
    {
        if (minion != null)
            Land();
        piano.SetActive(false);
        MissionComplete();
    }
}
