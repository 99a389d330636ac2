namespace OrvoFootball;

/// <summary>The sounds of buttons for scenes that cannot hold the one <see cref="UISoundManager"/>.</summary>
public class UISoundHelper : Component {
    public void PlayButtonToggle() => UISoundManager.instance.PlayButtonToggle();
    public void PlayButtonClick() => UISoundManager.instance.PlayButtonClick();
    public void PlayButtonBack() => UISoundManager.instance.PlayButtonBack();
    public void PlayTabSwipe() => UISoundManager.instance.PlayTabSwipe();
}
